#include "game/meta/map/entrances/NormalEntranceFlyObject.h"

#include "engine/motion/Particles.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

#include <algorithm>
#include <cmath>
#include <numbers>

COMPONENT(NormalEntranceFlyObject)

namespace {

constexpr int MaxFlyIconCount = 10;
constexpr int InitialVisibleCount = 3; // the others take the places of those that have left
constexpr float FadeInDuration = 0.3f;
constexpr float CrouchDuration = 0.12f;
constexpr float JumpDuration = 0.3f;
constexpr float JumpPower = 110;

constexpr Vec2 ScatterOffsets[InitialVisibleCount] = {{0, 0.15f}, {-1, 0.7f}, {1, -0.55f}};

} // namespace

float NormalEntranceFlyObject::Moments::TakeOff() const
{
    return crouch + CrouchDuration;
}

float NormalEntranceFlyObject::Moments::End() const
{
    return TakeOff() + JumpDuration;
}

void NormalEntranceFlyObject::OnInit(const std::string& assetName, int newNum)
{
    constexpr float CoinIconScale = 0.9f; // it fills its picture more than others do
    iconScale = assetName == "Coin" ? CoinIconScale : 1;
    num = newNum;
    StopClusterAnim();
    GameManager::Resource().Release(sprite);
    sprite = GameManager::Resource().LoadAssetAsync<Sprite>(
        assetName, WhileAlive(this, [this, version = ++spriteLoadVersion](const Sprite& picture) {
            if (version == spriteLoadVersion)
                ApplyFlySprite(picture);
        }));
    flyText->SetText("+" + std::to_string(num));
    greenFlyText->SetText("+" + std::to_string(num * 2));
    greenFlyText->SetActive(false);
}

void NormalEntranceFlyObject::ApplyFlySprite(const Sprite& picture)
{
    flyImg->SetSprite(picture);
    for (const Ref<Image>& icon : clusterIcons)
        icon->SetSprite(picture);
}

void NormalEntranceFlyObject::FadeFlyObject(float value, float time)
{
    if (time > 0)
        flyImg->FadeTo(value, time);
    else
        flyImg->SetColor({1, 1, 1, value});
}

// --- The cluster

// No two crouch at once, and nobody before having been seen.
std::vector<NormalEntranceFlyObject::Moments> NormalEntranceFlyObject::Plan(int count, float delayTime)
{
    constexpr float InitialAppearInterval = 0.12f;
    constexpr float JumpStagger = 0.18f;
    const int visible = std::min(count, InitialVisibleCount);
    std::vector<Moments> plan(count);
    for (int i = 0; i < visible; ++i)
        plan[i].appear = delayTime + InitialAppearInterval * static_cast<float>(i);
    float next = plan[visible - 1].appear + FadeInDuration;
    for (int i = 0; i < count; ++i) {
        plan[i].crouch = std::max(next, plan[i].appear + FadeInDuration);
        if (i + visible < count)
            plan[i + visible].appear = plan[i].TakeOff();
        next = plan[i].crouch + JumpStagger;
    }
    return plan;
}

void NormalEntranceFlyObject::ShowFlyToTargetAnim(Vec3 startPos, Vec3 targetPos, SceneObject* target, float delayTime)
{
    StopClusterAnim();
    body->SetScale(1);
    body->SetRotation(0);
    body->SetPosition({startPos.x, startPos.y});
    body->SetActive(true);
    RememberButton(target);
    MakeIcons();

    const Vec2 way{targetPos.x - startPos.x, targetPos.y - startPos.y};
    const Ground ground = FindGround(way);
    const std::vector<Moments> plan = Plan(static_cast<int>(clusterIcons.size()), delayTime);
    Sequence timeline;
    for (int i = 0; i < static_cast<int>(plan.size()); ++i)
        AddIcon(timeline, i, plan[i], ground.At(ScatterOffsets[i % InitialVisibleCount]), way);
    if (num > 1)
        AddCount(timeline, plan.back(), ground.At({1.7f, -0.9f}));
    timeline.LinkTo(this).OnComplete([this] {
        clusterSequence = {};
        body->SetActive(false);
        ShowFlyObjectReachAnim(nullptr);
    });
    clusterSequence = timeline;
}

NormalEntranceFlyObject::Ground NormalEntranceFlyObject::FindGround(Vec2 way) const
{
    constexpr float Spread = 0.25f; // of a picture
    const float length = std::hypot(way.x, way.y);
    const Vec2 back = length < 1 ? Vec2(-1, 0) : Vec2(-way.x / length, -way.y / length);
    const Vec2 up = back.x >= 0 ? Vec2(-back.y, back.x) : Vec2(back.y, -back.x);
    const Vec2 step = flyImg->Size() * (iconScale * Spread);
    return {back * step.x, up * step.y};
}

void NormalEntranceFlyObject::MakeIcons()
{
    clusterIcons = {flyImg};
    const int count = std::clamp(num, 1, MaxFlyIconCount);
    for (int i = 1; i < count; ++i) {
        SceneObject& copy = flyImg->Clone();
        copy.SetName(flyImg->Name() + "_" + std::to_string(i));
        clusterIcons.emplace_back(copy.Get<Image>());
    }
}

void NormalEntranceFlyObject::AddIcon(Sequence& timeline, int index, Moments moments, Vec2 place, Vec2 end)
{
    constexpr float Stretching = 0.105f; // seconds of the jump
    Image& icon = *clusterIcons[index];
    const auto scaled = [this](float x, float y) { return Vec3(x, y, 1) * iconScale; };
    icon.SetPosition(place);
    icon.SetScale(iconScale);
    icon.SetActive(index < InitialVisibleCount);
    icon.SetColor({1, 1, 1, 0});

    const float takeOff = moments.TakeOff();
    timeline
        .InsertCallback(moments.appear,
                        [&icon] {
                            icon.SetActive(true);
                            icon.SetAsFirstSibling();
                        })
        .Insert(moments.appear, icon.FadeTo(1, FadeInDuration).Ease(Ease::OutSine))
        .Insert(moments.crouch, icon.ScaleTo(scaled(1.12f, 0.84f), CrouchDuration).Ease(Ease::OutQuad))
        .Insert(takeOff, icon.TweenNumber(0, 1, JumpDuration,
                                          [&icon, place, end](float t) {
                                              const float height = JumpPower * std::sin(std::numbers::pi_v<float> * t);
                                              icon.SetPosition(place + (end - place) * t + Vec2(0, height));
                                          })
                             .Ease(Ease::InOutQuad))
        .Insert(takeOff, icon.ScaleTo(scaled(0.88f, 1.16f), Stretching).Ease(Ease::OutQuad))
        .Insert(takeOff + Stretching, icon.ScaleTo(scaled(0.5f, 0.42f), JumpDuration - Stretching).Ease(Ease::InQuad))
        .InsertCallback(moments.End(), [this, &icon] {
            icon.SetActive(false);
            PlayButtonHit();
        });
}

// On the lower side, and beyond the pictures.
void NormalEntranceFlyObject::AddCount(Sequence& timeline, Moments last, Vec2 place)
{
    flyText->SetPosition(place);
    flyText->SetScale(0);
    timeline
        .InsertCallback(last.appear,
                        [this] {
                            flyText->SetActive(true);
                            flyText->SetAsLastSibling();
                        })
        .Insert(last.appear, flyText->ScaleTo(1, 0.22f).Ease(Ease::OutBack))
        .Insert(last.TakeOff(), flyText->ScaleTo(0.2f, 0.18f).Ease(Ease::InQuad));
}

// --- What is doubled

void NormalEntranceFlyObject::ShowDoubledAnim(Vec3 startPos, Vec3 targetPos, SceneObject* target)
{
    const Vec3 Beside{120, -40.5f, 0}, OnPicture{0, -40.5f, 0};
    StopClusterAnim();
    body->SetLocalPosition(startPos);
    body->SetScale(1);
    body->SetActive(true);
    flyImg->SetScale(iconScale);
    flyText->SetActive(true);
    doubleTag->onFlyObjectReach = [=, this, target = Ref<SceneObject>(target)] {
        flyText->SetActive(false);
        greenFlyText->SetActive(true);
        LeapTo(startPos, targetPos, target.Get(), 0, {.fade = 0});
    };
    doubleTag->FlyDoubleTag(Beside, OnPicture, &flyImg->ThisObject());
}

// --- The button

void NormalEntranceFlyObject::RememberButton(SceneObject* target)
{
    buttonRoot = target;
    if (!target)
        return;
    for (SceneObject* part : target->Children())
        if (!part->Get<EntranceFlyObject>())
            buttonBaseScales.push_back({part, part->Scale()});
}

void NormalEntranceFlyObject::PlayButtonHit()
{
    constexpr float Dent = 0.85f, Seconds = 0.12f;
    if (!buttonRoot)
        return;
    const std::string id = "Hit" + buttonRoot->Path();
    Tween::KillAll(id);
    for (const auto& [part, scale] : buttonBaseScales)
        if (part) {
            part->SetScale(scale);
            part->ScaleTo(scale * Dent, Seconds).Ease(Ease::OutCubic).Loops(2, LoopKind::Yoyo).Id(id);
        }
    for (Particles* effect : buttonRoot->GetAllBelow<Particles>())
        if (!effect->Loops() && !effect->GetAbove<EntranceFlyObject>()) {
            effect->Clear();
            effect->Play();
        }
}

void NormalEntranceFlyObject::RestoreButton()
{
    if (buttonRoot)
        Tween::KillAll("Hit" + buttonRoot->Path());
    for (const auto& [part, scale] : std::exchange(buttonBaseScales, {}))
        if (part)
            part->SetScale(scale);
    buttonRoot = nullptr;
}

// --- Its end

void NormalEntranceFlyObject::StopClusterAnim()
{
    clusterSequence.Kill();
    for (const Ref<Image>& icon : std::exchange(clusterIcons, {}))
        if (icon && icon != flyImg)
            icon->Destroy();
    RestoreButton();
    flyImg->SetPosition({});
    flyImg->SetScale(1);
    flyImg->SetColor({});
    flyImg->SetActive(true);
    flyText->SetScale(1);
    flyText->SetActive(false);
    doubleTag->OnReset();
}

void NormalEntranceFlyObject::OnReset()
{
    StopClusterAnim();
    EntranceFlyObject::OnReset();
}

void NormalEntranceFlyObject::OnRelease()
{
    ++spriteLoadVersion;
    if (flyImg) // else the whole of it is being destroyed
        StopClusterAnim();
    if (GameManager::HasResource())
        GameManager::Resource().Release(sprite);
    if (body)
        EntranceFlyObject::OnRelease();
}
