/*
 * Launches child processes and collects their exit code and output. LastWords builds on Run, and
 * Run on Start, which alone leaves reading the output and ending the process to its caller.
 */
using System;
using System.Diagnostics;
using System.Threading.Tasks;

namespace Play.Tests;

/// <summary>Starts programs without display and sound, in English.</summary>
static class Programs
{
    static readonly TimeSpan _patience = TimeSpan.FromMinutes(10);

    public static Process Start(string program, string[] args, bool hears_errors = false)
    {
        var start = new ProcessStartInfo(program, args) { RedirectStandardOutput = true, RedirectStandardError = hears_errors };
        (start.Environment["SDL_VIDEODRIVER"], start.Environment["SDL_AUDIODRIVER"], start.Environment["LC_ALL"]) = ("offscreen", "dummy", "C");
        return Process.Start(start)!;
    }

    /// <summary>Runs it to its end: the exit code, and the last line of its error stream.</summary>
    public static async Task<(int Code, string Line)> LastWords(string program, params string[] args)
    {
        var (code, _, errors) = await Run(program, args);
        // Trimming the end first keeps a final line break from giving an empty line: "a\nb\n"
        // yields "b".
        return (code, code == 0 ? "" : errors.TrimEnd().Split('\n')[^1]);
    }

    public static async Task<(int Code, string Output, string Errors)> Run(string program, params string[] args)
    {
        using var process = Start(program, args, hears_errors: true);
        try
        {
            // Both streams are read at once, since a program blocks when the pipe nobody reads is
            // full. Running out of patience throws.
            var said = await Task.WhenAll(process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync()).WaitAsync(_patience);
            await process.WaitForExitAsync();
            return (process.ExitCode, said[0], said[1]);
        }
        finally
        {
            // After a timeout this ends the program and its children; one that has exited is left
            // alone.
            process.Kill(entireProcessTree: true);
        }
    }
}
