using System.Collections.Generic;

namespace Corvel;

/// <summary>Clips by name, each with the one to play in its place.</summary>
public sealed class VecAnimClipOverrides(int capacity) : List<KeyValuePair<string, string?>>(capacity)
{
    public string? this[string name]
    {
        get => Find(x => x.Key == name).Value;
        set
        {
            var index = FindIndex(x => x.Key == name);
            if (index >= 0) this[index] = new(name, value);
        }
    }
}
