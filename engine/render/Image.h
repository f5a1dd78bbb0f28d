#pragma once

#include "engine/render/Graphic.h"
#include "engine/render/Sprite.h"

ENUM(ImageKind, Simple, Sliced, Tiled, FilledHorizontal, FilledVertical, FilledRadial)

// A sprite in the object's rectangle: stretched to it, or with its own aspect, either all of it within the rectangle or
// covering it with the edges cut off. Without a sprite it is a plain coloured rectangle, or nothing when it is to keep a
// sprite's aspect. A sprite with margins is sliced unless the layout says otherwise.
class Image : public Graphic {
public:
    const Sprite& GetSprite() const { return sprite; }
    void SetSprite(Sprite newSprite);
    void SetSprite(std::string_view key); // shows it as soon as its page is there; a missing one is logged
    void SetTexture(std::shared_ptr<const Texture> texture); // any picture, such as one a camera drew
    ImageKind Kind() const { return kind; }
    void SetKind(ImageKind newKind);
    float Fill() const { return fill; }
    void SetFill(float amount); // 0 to 1, of the filled kinds
    void UseNativeSize();

protected:
    void WhenCreated() override; // takes the sprite's own size when the layout gives none
    void FillMesh(Mesh& mesh) override;

private:
    Vec2 OwnSize() const;          // of the picture, in canvas units
    Rect Fitted() const;           // where the whole picture would stand
    Rect Filled(Rect place) const; // the part of it that is to be seen

    Sprite sprite;
    std::shared_ptr<const Texture> texture;
    ImageKind kind = ImageKind::Simple;
    float fill = 1;
    float fillStart = 0;         // of the radial kind: degrees from the top
    bool fillsBackwards = false; // from the right, from the top, anticlockwise
    bool keepsAspect = false;
    bool covers = false; // a background: it keeps its aspect and leaves no gap
    bool isMissing = false; // a sprite was wanted that is not there, or not yet
    int wish = 0;           // only the latest counts

    FIELDS(Image, Graphic, sprite, kind, fill, fillStart, fillsBackwards, keepsAspect, covers)
};
