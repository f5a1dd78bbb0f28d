/*
 * A small HTTP server on this machine that serves files from a folder and can misbehave in a
 * chosen way. The constructor opens a port and starts a thread, in which Serve takes one
 * connection at a time and Answer reads the request, notes it and sends the file or the fault. The
 * test's thread shares the list of requests with it, guarded by the mutex, and ends it through
 * isClosing.
 */
#include "tests/services/content/BrokenServer.h"

#include <arpa/inet.h>
#include <fstream>
#include <mutex>
#include <poll.h>
#include <sstream>
#include <sys/socket.h>
#include <unistd.h>

BrokenServer::BrokenServer(std::filesystem::path folder) : folder(std::move(folder))
{
    // The port in the address stays 0, so the system picks a free one, and getsockname reads back
    // which. The thread starts last, when the listener and the port are set.
    listener = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof(address);
    if (bind(listener, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(listener, 8) != 0 ||
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size) != 0)
        throw std::runtime_error("no port for the test's server");
    port = ntohs(address.sin_port);
    thread = std::thread([this] { Serve(); });
}

BrokenServer::~BrokenServer()
{
    // The flag has to come before the join, or Serve would not end. The listener is closed after
    // it, as the thread uses it until then.
    isClosing = true;
    thread.join();
    close(listener);
}

std::vector<std::string> BrokenServer::Requests()
{
    std::lock_guard lock(mutex);
    return requests;
}

void BrokenServer::Serve()
{
    while (!isClosing) {
        pollfd waiting{listener, POLLIN, 0};
        // Waits at most 10 milliseconds, so the loop gets to look at isClosing. A bare accept
        // would block until somebody connects.
        if (poll(&waiting, 1, 10) <= 0)
            continue;
        int connection = accept(listener, nullptr, nullptr);
        Answer(connection);
        close(connection);
    }
}

void BrokenServer::Answer(int connection)
{
    std::string request(4096, '\0');
    // One read of up to 4096 bytes is taken as the whole request. A failed read gives -1, which
    // becomes an empty request.
    request.resize(static_cast<size_t>(std::max<ssize_t>(0, recv(connection, request.data(), request.size(), 0))));
    std::istringstream words(request);
    std::string verb, path;
    if (!(words >> verb >> path))
        return; // it only looked whether somebody is there
    size_t from = 0;
    // The number begins after the 13 characters of the header's start, and stoul stops at the
    // dash: "Range: bytes=100-" gives 100. Without the header it stays 0.
    if (size_t range = request.find("Range: bytes="); range != std::string::npos)
        from = std::stoul(request.substr(range + 13));
    {
        std::lock_guard lock(mutex);
        // Noted before the fault is looked at, so requests that are answered badly are listed too.
        requests.push_back(path + " from " + std::to_string(from));
    }

    // The leading slash has to go: joined to the folder, an absolute path would replace it.
    std::ifstream file(folder / path.substr(1), std::ios::binary);
    std::string body((std::istreambuf_iterator<char>(file)), {});
    if (fault == Fault::Missing || fault == Fault::AsksForLogin || !file) {
        const std::string nothing = std::string(fault == Fault::AsksForLogin ? "HTTP/1.1 302 Found\r\nLocation: /login"
                                                                             : "HTTP/1.1 404 Not Found") +
                                    "\r\nContent-Length: 0\r\nConnection: close\r\n\r\n";
        send(connection, nothing.data(), nothing.size(), MSG_NOSIGNAL);
        return;
    }
    if (fault == Fault::ShowsLogin) {
        const std::string_view page = "HTTP/1.1 200 OK\r\nContent-Type: text/html; charset=utf-8\r\n"
                                      "Connection: close\r\n\r\n<html>Welcome! Please log in.</html>";
        send(connection, page.data(), page.size(), MSG_NOSIGNAL);
        return;
    }
    // The length stays right, so just a look at the content can tell that it is wrong.
    if (fault == Fault::WrongBytes)
        std::fill(body.begin(), body.end(), 'x');
    const bool isPart = from > 0 && fault != Fault::IgnoresRange;
    const std::string all = std::to_string(body.size());
    // Built while the body is still whole, as the range needs the full size. For 10 bytes from 4
    // it says "bytes 4-9/10", and after the cut the Content-Length is 6.
    std::string answer = isPart ? "HTTP/1.1 206 Partial Content\r\nContent-Range: bytes " + std::to_string(from) + "-" +
                                      std::to_string(body.size() - 1) + "/" + all + "\r\n"
                                : "HTTP/1.1 200 OK\r\n";
    if (isPart)
        body.erase(0, from);
    answer += "Content-Length: " + std::to_string(body.size()) + "\r\nConnection: close\r\n\r\n";
    // Cut after the length was announced, so the client is promised 6 bytes and gets 3.
    if (fault == Fault::CutsOff || fault == Fault::Stalls)
        body.resize(body.size() / 2);
    answer += body;
    for (size_t sent = 0; sent < answer.size();) {
        // Send may take just a part, so the loop goes on from there. MSG_NOSIGNAL turns a client
        // that has hung up into an error here instead of a signal that ends the process.
        ssize_t count = send(connection, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
        if (count <= 0)
            return;
        sent += static_cast<size_t>(count);
    }
    // A stalled answer keeps the connection open until the server closes, and no other client is
    // served meanwhile. A cut off one returns, and Serve closes the connection.
    while (fault == Fault::Stalls && !isClosing)
        usleep(1000);
}
