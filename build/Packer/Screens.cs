using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using Layouts;

namespace Packer;

/// <summary>Turns layout files into the templates that the game loads, checked against pictures, texts and the game's own classes.</summary>
sealed class Screens
{
    public const string Folder = "layouts/", Styles = Folder + "styles.xml";

    readonly Sources _sources;
    readonly Library _library;
    readonly string? _client;
    readonly Lazy<Dictionary<string, Type>> _components;
    readonly HashSet<string> _texts;
    readonly StyleSheet _styles;

    /// <param name="sources">All source files.</param>
    /// <param name="library">What layouts may show.</param>
    /// <param name="client">The assembly with the game's components, or null for the engine's alone.</param>
    public Screens(Sources sources, Library library, string? client)
    {
        (_sources, _library, _client) = (sources, library, client);
        _styles = sources.Text(Styles) is { } sheet ? StyleSheet.Read(sources.Shown(Styles), sheet) : new();
        if (_styles.Faults.Count > 0) throw new FaultException([.. _styles.Faults.Select(Ours)]);
        _components = new(() => ComponentsOf(client));
        _texts = [.. sources.Below("lang/cfg_lang_", ".csv").SelectMany(x => sources.Text(x)!.Split('\n')).Select(x => x.Split(',')[0].Trim())];
    }

    /// <summary>Files with the outlines and shadows of texts, by name.</summary>
    public IEnumerable<KeyValuePair<string, string>> Looks => _styles.Looks;

    /// <summary>Covers everything that the screens are made of, and checked against.</summary>
    public string Key => Cache.Key([
        typeof(Screens).Module.ModuleVersionId, typeof(Engine.Component).Module.ModuleVersionId, _client is null ? "" : File.ReadAllBytes(_client),
        .. _sources.Below(Folder, ".xml").SelectMany(x => new object[] { _sources.Shown(x), _sources.Bytes(x) }),
        .. _texts.Order(StringComparer.Ordinal), .. _library.Facts]);

    /// <summary>One for each thread that writes.</summary>
    public TreeContext Context() => new(_styles)
    {
        ReadLayout = name => _sources.Text($"{Folder}{name}.xml") is { } xml ? (_sources.Shown($"{Folder}{name}.xml"), xml) : null,
        FindAsset = _library.Find,
        FindComponent = name => _components.Value.GetValueOrDefault(name),
        HasText = _texts.Contains,
    };

    public string Write(string source, TreeContext context)
    {
        var tree = TreeWriter.Write(_sources.Shown(source), _sources.Text(source)!, context);
        return tree.Faults.Count == 0 ? tree.Json : throw new FaultException([.. tree.Faults.Select(Ours)]);
    }

    static Fault Ours(Layouts.Fault fault) => new(fault.File, fault.Line, fault.Text);

    static Dictionary<string, Type> ComponentsOf(string? client)
    {
        var types = new Dictionary<string, Type>();
        foreach (var assembly in new[] { client is null ? null : Assembly.LoadFrom(Path.GetFullPath(client)), typeof(Engine.Component).Assembly })
            foreach (var type in assembly is null ? [] : TypesOf(assembly).Where(typeof(Engine.Component).IsAssignableFrom)) types.TryAdd(type.Name, type);
        return types;
    }

    /// <summary>Classes built on packages that are not at hand are no components.</summary>
    static IEnumerable<Type> TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException some)
        {
            return some.Types.OfType<Type>();
        }
    }
}
