using System.IO;
using System.Threading;

namespace Packer;

/// <summary>Lets processes do something one after another. A turn ends with its stream, or with its process.</summary>
static class Turn
{
    public static FileStream Take(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        if (!File.Exists(file)) Touch(file);
        while (true)
        {
            try
            {
                return new(file, FileMode.Open, FileAccess.Read, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                Thread.Sleep(50);
            }
        }
    }

    /// <summary>Apart from the waiting, so that a full disk is an error and not an endless wait.</summary>
    static void Touch(string file)
    {
        try
        {
            File.WriteAllBytes(file, []);
        }
        catch (IOException) when (File.Exists(file))
        {
            // somebody was faster, and has the turn
        }
    }
}
