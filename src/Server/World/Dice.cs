using System;
using System.Collections.Generic;

namespace Server;

public static class Dice
{
    /// <summary>Both ends can come.</summary>
    public static int Roll(int min, int max) => Running.Now.Server.Random.Next(min, max + 1);

    /// <summary>A position, as likely as its weight.</summary>
    public static int Pick(IReadOnlyList<int> weights)
    {
        var sum = 0;
        foreach (var weight in weights) sum += weight;
        var roll = Running.Now.Server.Random.Next(sum);
        for (var i = 0; i < weights.Count; i++)
            if ((roll -= weights[i]) < 0) return i;
        throw new InvalidOperationException("No weight is above 0.");
    }
}
