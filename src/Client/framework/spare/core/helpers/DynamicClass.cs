using System;
using System.IO;
using System.Reflection;

namespace Corvel;

/// <summary>Brings code in from a file. It runs whatever it is given: never hand it anything that came over the net.</summary>
public static class DynamicDLL
{
    public static Assembly create(string dll_path, bool need_encrypt)
    {
        var code = File.ReadAllBytes(dll_path);
        return Assembly.Load(need_encrypt ? Encryption.xor(code) : code);
    }
}

/// <summary>An object of a class that is known only by name.</summary>
public sealed class DynamicClass
{
    readonly Type _type;
    readonly object _obj;

    DynamicClass(Type type) => (_type, _obj) = (type, Activator.CreateInstance(type, nonPublic: true)!);

    public static DynamicClass create(string dll_path, string class_name) =>
        new(DynamicDLL.create(dll_path, true).GetType(class_name, throwOnError: true, ignoreCase: true)!);

    public object? invoke(string func_name, params object?[] args) =>
        _type.InvokeMember(func_name, BindingFlags.InvokeMethod | BindingFlags.Public | BindingFlags.Instance, null, _obj, args);
}
