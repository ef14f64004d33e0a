using System;
using System.Collections.Generic;

namespace Corvel;

/// <summary>A letter in the tree of forbidden words; the root stands for the empty beginning.</summary>
public sealed class DirtyWordNode
{
    readonly Dictionary<char, DirtyWordNode> _node = [];
    bool _is_end;

    /// <summary>Takes the word as <see cref="DirtyWordSearch.Fold"/> leaves it.</summary>
    public void Add(string word)
    {
        var node = this;
        foreach (var letter in word)
        {
            if (!node._node.TryGetValue(letter, out var next)) node._node[letter] = next = new DirtyWordNode();
            node = next;
        }
        if (node != this) node._is_end = true;
    }

    /// <summary>Where the shortest listed word that begins here ends, or -1. Separators before and between its letters are skipped.</summary>
    public int CheckAndGetEndIndex(ReadOnlySpan<char> text, int position)
    {
        var node = this;
        for (; position < text.Length; position++)
        {
            var letter = DirtyWordSearch.Fold(text[position]);
            if (DirtyWordSearch.IsSeparator(letter)) continue;
            if (!node._node.TryGetValue(letter, out node)) return -1;
            if (node._is_end) return position;
        }
        return -1;
    }
}
