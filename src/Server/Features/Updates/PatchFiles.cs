/*
 * Sends patch files to clients over GET and HEAD. Knows tells whether a path belongs here and must
 * be asked before Serve, which cuts the prefix off unchecked. Open then turns the rest into a file
 * below the patch folder, or into null, which is answered with 404.
 */
using System;
using System.IO;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>Serves the folder "patch" of the data folder, and nothing beside it.</summary>
static class PatchFiles
{
    public const string PATH = "/patch";

    public static string FolderOf(LocalServer server) => Path.GetFullPath(Path.Combine(server.Folder, "patch"));

    /// <summary>
    /// The slash is part of the test, so neither "/patch" alone nor "/patchwork" matches. Case
    /// counts.
    /// </summary>
    public static bool Knows(string path) => path.StartsWith(PATH + "/", StringComparison.Ordinal);

    public static async Task Serve(LocalServer server, HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        if (!HttpMethods.IsGet(request.Method) && !HttpMethods.IsHead(request.Method))
        {
            response.StatusCode = StatusCodes.Status405MethodNotAllowed;
            return;
        }
        // The separator at the end keeps a neighbour such as "patch2" from passing the prefix test
        // in Open. The slice drops "/patch/", 7 characters.
        await using var file = Open(FolderOf(server) + Path.DirectorySeparatorChar, request.Path.Value![(PATH.Length + 1)..]);
        if (file is null)
        {
            response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        (response.ContentType, response.ContentLength) = ("application/octet-stream", file.Length);
        // HEAD gets the same type and length, but no body.
        if (HttpMethods.IsGet(request.Method)) await file.CopyToAsync(response.Body, context.RequestAborted);
    }

    static FileStream? Open(string folder, string below)
    {
        // A null character would make GetFullPath throw an ArgumentException, which the catch
        // below does not take.
        if (below.AsSpan().ContainsAny('\\', ':', '\0')) return null;
        try
        {
            // Resolves any ".." first, so that the prefix test sees where the path really ends:
            // "../x" lands outside the folder and gives null.
            var file = Path.GetFullPath(below, folder);
            return file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file) ? File.OpenRead(file) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
