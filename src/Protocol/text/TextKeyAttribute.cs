using System;

namespace ServerCommon;

/// <summary>This parameter names a text of the language tables. The build checks every key that is written out for it.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class TextKeyAttribute : Attribute;
