/*
 * Starts a program found through PATH, gathers both its outputs through one pipe and waits for its
 * end. The list must hold at least the program's name; its last word is named in complaints.
 */
#include "bake/Command.h"

#include <cstdio>
#include <fcntl.h>
#include <spawn.h>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>

extern char** environ;

void RunCommand(const std::vector<std::string>& words)
{
    int pipe[2];
    if (pipe2(pipe, O_CLOEXEC) != 0)
        throw std::runtime_error("no pipe could be opened");
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, pipe[1], 1);
    posix_spawn_file_actions_adddup2(&actions, pipe[1], 2);
    std::vector<char*> arguments;
    for (const std::string& word : words)
        arguments.push_back(const_cast<char*>(word.c_str()));
    arguments.push_back(nullptr);
    pid_t child = 0;
    int failure = posix_spawnp(&child, arguments[0], &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    // While this end stays open here, the reading below would not come to an end.
    close(pipe[1]);

    // Reading comes before waiting, since a child that has filled the pipe stops until someone
    // reads.
    std::string said;
    char part[4096];
    for (ssize_t count = 0; (count = read(pipe[0], part, sizeof part)) > 0;)
        said.append(part, static_cast<size_t>(count));
    close(pipe[0]);
    int status = 0;
    // Without a child there is nothing to wait for. A signal that ends the child also makes status
    // differ from 0.
    if (failure != 0 || waitpid(child, &status, 0) < 0 || status != 0)
        throw std::runtime_error(words.front() + " failed on " + words.back() + ": " + said);
}
