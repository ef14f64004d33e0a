using System;
using System.Collections.Generic;
using System.Numerics;

namespace Corvel;

/// <summary>A letter in the tree of forbidden words; the root stands for the empty beginning.</summary>
public sealed class DirtyWordNode
{
    /// <summary>What a folded text holds in place of spaces, marks and other letters that no word has.</summary>
    public const char SEPARATOR = '\0';

    /// <summary>Small letters and digits, nearly all that is ever asked for: one bit each, and the nodes in the order of the bits.</summary>
    ulong _plain_letters;
    DirtyWordNode[] _plain_node = [];

    Dictionary<char, DirtyWordNode>? _node;
    bool _is_end;

    /// <summary>Takes a folded word. One with a separator in it is never found.</summary>
    public void Add(string word)
    {
        var node = this;
        foreach (var letter in word) node = node.Next(letter) ?? node.Insert(letter);
        if (node != this) node._is_end = true;
    }

    /// <summary>Where the shortest listed word that begins here in the folded text ends, or -1. Separators before and in it are skipped.</summary>
    public int CheckAndGetEndIndex(ReadOnlySpan<char> text, int position)
    {
        var node = this;
        for (; position < text.Length; position++)
        {
            if (text[position] == SEPARATOR) continue;
            var next = node.Next(text[position]);
            if (next is null) return -1;
            if (next._is_end) return position;
            node = next;
        }
        return -1;
    }

    DirtyWordNode? Next(char letter)
    {
        var bit = Bit(letter);
        if (bit == 0) return _node?.GetValueOrDefault(letter);
        return (_plain_letters & bit) == 0 ? null : _plain_node[BitOperations.PopCount(_plain_letters & (bit - 1))];
    }

    DirtyWordNode Insert(char letter)
    {
        var node = new DirtyWordNode();
        var bit = Bit(letter);
        if (bit == 0)
        {
            (_node ??= []).Add(letter, node);
            return node;
        }
        var place = BitOperations.PopCount(_plain_letters & (bit - 1));
        _plain_node = [.. _plain_node[..place], node, .. _plain_node[place..]];
        _plain_letters |= bit;
        return node;
    }

    static ulong Bit(char letter) => letter switch
    {
        >= 'a' and <= 'z' => 1UL << (letter - 'a'),
        >= '0' and <= '9' => 1UL << (letter - '0' + 26),
        _ => 0,
    };
}
