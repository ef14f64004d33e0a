/*
 * Collects the particle systems under the object and gives each the stored order; those added
 * later need another doSet.
 */
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>One drawing order for all particles below.</summary>
public sealed class SetOrderInLayer : Component
{
    [Stored] public int order_in_layer;

    public void doSet()
    {
        var systems = new List<ParticleSystem>();
        GameObject.GetAllBelow(systems);
        foreach (var system in systems) system.Order = order_in_layer;
    }
}
