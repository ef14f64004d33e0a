using Engine;

namespace Corvel;

/// <summary>Keeps a top bar below the notch of the screen.</summary>
public sealed class NotchAdapter : Component;
