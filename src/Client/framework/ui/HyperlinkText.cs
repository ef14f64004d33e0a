using Engine;

namespace Corvel;

/// <summary>A label with links to tap.</summary>
public class HyperlinkText : Label;
