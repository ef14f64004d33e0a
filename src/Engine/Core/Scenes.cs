using System;

namespace Engine;

/// <summary>Scenes are templates with several roots, loaded on top of what exists.</summary>
static class Scenes
{
    internal static Pending Load(string path) => throw new NotImplementedException();

    internal static void Unload(string path) => throw new NotImplementedException();
}
