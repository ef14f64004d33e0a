using System;

namespace Corvel;

/// <summary>Knows the layout of every interface class.</summary>
public class AssetLoaderManagerBase
{
    /// <summary>A new instance of the class's layout, parked on the hidden layer; null without one.</summary>
    public virtual UITemplate? LoadUI(Type ui_class) => null;
}
