using Engine;

namespace Corvel;

/// <summary>A piece of the interface that loads assets on its own behalf.</summary>
public abstract class AssetsLoader : Component;
