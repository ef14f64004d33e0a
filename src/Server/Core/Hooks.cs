using System;
using System.Collections.Generic;
using System.Reflection;

namespace Server;

/// <summary>Marks a static method that shared code calls without knowing its feature. A new kind needs nothing but its class.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public abstract class HookAttribute : Attribute
{
    /// <summary>Lower ones are called first, equal ones by the name of their class.</summary>
    public int Order { get; init; }

    /// <summary>What the method is the only one for; null where many may listen.</summary>
    internal virtual object? Key => null;

    internal abstract bool Bind(MethodInfo method);
}

/// <typeparam name="TMethod">What the method must look like.</typeparam>
public abstract class HookAttribute<TMethod> : HookAttribute where TMethod : Delegate
{
    internal TMethod Call { get; private set; } = null!;

    internal override bool Bind(MethodInfo method) => (Call = (TMethod)Delegate.CreateDelegate(typeof(TMethod), method, false)!) != null;
}

/// <summary>The marked methods of the server that runs this request.</summary>
static class Hooks
{
    public static IEnumerable<T> Of<T>() where T : HookAttribute => Running.Now.Server.Handlers.Hooks<T>();

    public static T? Find<T>(object key) where T : HookAttribute => Running.Now.Server.Handlers.Hook<T>(key);
}
