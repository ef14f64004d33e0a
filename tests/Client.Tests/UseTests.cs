/*
 * Finds out by reflection and by reading IL which client classes use which, and fails when the
 * folders or the spare marks say otherwise. Source files are searched only for the names of the
 * types they declare, which Named turns into loaded types. Used lists what a type refers to, and
 * Outer folds each reference into its outermost client class, so both tests compare whole
 * top-level classes. The spare test walks these references from the classes that the program and
 * assets name; the other test looks at direct references only.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Enumeration;
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Xunit;

namespace Client.Tests;

/// <summary>Who uses whom in the client.</summary>
public partial class UseTests
{
    /// <summary>
    /// DeclaredOnly leaves inherited members to the class that declares them.
    /// </summary>
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    static readonly Assembly Client = typeof(SpareAttribute).Assembly;
    /// <summary>
    /// Two-byte opcodes have negative keys: ceq is FE 01, which as a short is -511.
    /// </summary>
    static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields().Select(x => (OpCode)x.GetValue(null)!).ToDictionary(x => x.Value);
    /// <summary>
    /// Keyed by the bare name, so Foo and Foo`1 share the key "Foo". An unknown name yields an
    /// empty sequence.
    /// </summary>
    static readonly ILookup<string, Type> Named = Client.GetTypes().Where(x => !x.IsNested).ToLookup(x => x.Name.Split('`')[0]);

    /// <summary>
    /// The compiler fills in the path of this source file, so the tests need the source tree where
    /// it was built.
    /// </summary>
    static string Root([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../.."));

    /// <summary>It says for which classes a layout is, used or not.</summary>
    [GeneratedRegex("<layout [^>]*>")]
    private static partial Regex Header();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    /// <summary>
    /// A declaration must start its line, which leaves out indented, nested types. "record struct"
    /// stands before "record", or the name captured would be "struct".
    /// </summary>
    [GeneratedRegex(@"^(?:public |internal |sealed |abstract |static |partial |readonly |ref )*(?:class|record struct|record|struct|interface|enum|delegate \w+) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    static IEnumerable<string> Files(string folder, string pattern) => Directory.EnumerateFiles(Path.Combine(Root(), folder), pattern, SearchOption.AllDirectories)
        .Select(x => x.Replace('\\', '/')).Where(x => !x.Contains("/obj/"));

    /// <summary>They may know the player and the shell around all pages.</summary>
    [Fact]
    public void What_all_screens_share_uses_no_feature()
    {
        // Every folder but these three counts as a feature, so a new one is covered at once.
        var features = Directory.EnumerateDirectories(Path.Combine(Root(), "src/Client/game")).Select(x => Path.GetFileName(x)!).Except(["common_ui", "player", "shell"])
            .SelectMany(x => Declared($"src/Client/game/{x}/*")).Where(x => x != typeof(ClientEventDef)).ToHashSet();
        None("Shared, but calls a feature:", Declared("src/Client/game/common_ui/*").Where(x => x != typeof(ClientEventDef) && Used(x).Select(Outer).OfType<Type>().Any(features.Contains)));
    }

    /// <summary>What nothing in the game uses lies in folders called "spare" or bears the attribute, and nothing else does.</summary>
    [Fact]
    public void What_is_marked_as_spare_is_what_nothing_uses()
    {
        // Nested types are judged with their outer class.
        var types = Client.GetTypes().Where(x => !x.IsNested && x.Namespace != "UIBinderGenerator" && !x.Name.StartsWith('<')).ToList();
        var marked = types.Where(IsMarked).Concat(Declared("*/spare/*")).ToHashSet();

        // what the program, layouts and other assets name, what is found by its kind, and what only developers have
        var words = Files("src/Game", "*.cs").Concat(Files("assets", "*.xml")).Concat(Files("assets", "*.json"))
            .SelectMany(x => Word().Matches(Header().Replace(File.ReadAllText(x), "")).Select(y => y.Value)).ToHashSet();
        // Marked types are no starting points; they become living only if the walk below reaches
        // them, which is what the second check reports.
        var living = types.Where(x => words.Contains(x.Name) || IsFoundByKind(x)).Concat(Declared("src/Client/tools/*")).Except(marked).ToHashSet();
        var open = new Queue<Type>(living);
        var used = new HashSet<int>();
        // Tokens are unique only within a module, hence the module test. Each member counts once
        // and each owner is queued once, so circular references end.
        while (open.TryDequeue(out var type))
            foreach (var member in Used(type))
                if (member.Module == Client.ManifestModule && used.Add(member.MetadataToken) && Outer(member) is { } owner && living.Add(owner)) open.Enqueue(owner);

        // Types without methods or constructors, such as enums, are passed over: their constants
        // are copied into the code that uses them and leave no reference.
        var dead = types.Except(living).Where(x => x.GetMembers(Own).OfType<MethodBase>().Any() && x != typeof(SpareAttribute)).ToList();
        // Accessors are left out here because IsUsed judges them through their property.
        var tables = Declared("src/Client/data/tables/*").Intersect(living).SelectMany(x => x.GetMembers(Own)).Where(x => x is MethodInfo { IsSpecialName: false } or PropertyInfo).ToList();
        var idle = tables.Where(x => !IsUsed(x, used)).ToList();
        None("Nothing uses", dead.Except(marked).Concat<MemberInfo>(idle.Where(x => !IsMarked(x))));
        None("Marked as spare, but used:", marked.Intersect(living).Concat<MemberInfo>(tables.Except(idle).Where(IsMarked)));
    }

    static void None(string what, IEnumerable<MemberInfo> found) =>
        Assert.True(!found.Any(), $"{what} {string.Join(", ", found.Select(x => x.DeclaringType is { } owner ? $"{owner.Name}.{x.Name}" : x.Name).Order())}");

    /// <summary>
    /// A mark is not inherited: a subclass needs its own.
    /// </summary>
    static bool IsMarked(MemberInfo member) => member.IsDefined(typeof(SpareAttribute), false);

    static bool IsFoundByKind(Type type) => type.IsSubclassOf(typeof(MenuEntry)) || type.IsAssignableTo(typeof(IBuyManager)) || type.GetCustomAttributes(false).Any(x => x.GetType().Name.Contains("Festivity"));

    /// <summary>Columns are filled by their names, and an override is called by its base.</summary>
    static bool IsUsed(MemberInfo member, HashSet<int> used) => member switch
    {
        PropertyInfo column when column.GetCustomAttributes(false).Any(x => x.GetType().Name == "ColAttribute") => true,
        PropertyInfo property => property.GetAccessors(true).Any(x => IsUsed(x, used)),
        MethodInfo method => method.IsVirtual || method.IsDefined(typeof(CompilerGeneratedAttribute)) || used.Contains(method.MetadataToken),
        _ => true,
    };

    /// <summary>
    /// The leading star lets a path relative to the root match a full one, and a star also crosses
    /// slashes, so subfolders are included.
    /// </summary>
    static IEnumerable<Type> Declared(string files) => Files("src/Client", "*.cs").Where(x => FileSystemName.MatchesSimpleExpression("*" + files, x))
        .SelectMany(x => Declaration().Matches(File.ReadAllText(x))).SelectMany(x => Named[x.Groups[1].Value]);

    static Type? Outer(MemberInfo member)
    {
        // For an array or a nested type the result is the outermost class around it; for a type
        // from another assembly it is null.
        var type = member as Type ?? member.DeclaringType;
        while (type is { HasElementType: true }) type = type.GetElementType();
        while (type?.DeclaringType is { } outer) type = outer;
        return type?.Assembly == Client ? Definition(type) : null;
    }

    /// <summary>
    /// Foo&lt;int&gt; becomes Foo&lt;&gt;, the form in which the assembly lists it, so that sets
    /// match.
    /// </summary>
    static Type Definition(Type type) => type.IsGenericType ? type.GetGenericTypeDefinition() : type;

    /// <summary>
    /// Dictionary&lt;int, Foo&gt; gives int, Foo and the dictionary itself, so a type argument
    /// counts as used.
    /// </summary>
    static IEnumerable<Type> Spelled(Type type) => type.IsGenericType ? type.GetGenericArguments().SelectMany(Spelled).Append(type) : [type];

    static IEnumerable<MemberInfo> Used(Type type)
    {
        // Property types are not listed here, as they come in with the accessors' signatures.
        IEnumerable<MemberInfo?> found = [type.BaseType, .. type.GetInterfaces(), .. type.GetCustomAttributesData().Select(x => x.AttributeType), .. type.GetFields(Own).Select(x => x.FieldType)];
        foreach (var method in type.GetMembers(Own).OfType<MethodBase>()) found = found.Concat(Used(method));
        // Lambdas and iterators have their bodies in nested types, so without this step their
        // calls would be missed.
        foreach (var nested in type.GetNestedTypes(Own)) found = found.Concat(Used(nested));
        return found.OfType<MemberInfo>().SelectMany(x => x is Type named ? Spelled(named) : (IEnumerable<MemberInfo>)[x]).ToList();
    }

    static IEnumerable<MemberInfo?> Used(MethodBase method)
    {
        foreach (var parameter in method.GetParameters()) yield return parameter.ParameterType;
        if (method is MethodInfo { ReturnType: var result }) yield return result;
        // Abstract and interface methods have no body; their signature is all they add.
        if (method.GetMethodBody() is not { } body) yield break;
        foreach (var local in body.LocalVariables) yield return local.LocalType;
        // Tokens inside generic code can refer to type parameters, which ResolveMember needs to
        // resolve them.
        var (code, generic, own) = (body.GetILAsByteArray()!, method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : []);
        for (var i = 0; i < code.Length;)
        {
            var op = Codes[code[i] == 0xFE ? unchecked((short)(0xFE00 | code[i + 1])) : code[i]];
            i += op.Size;
            if (op.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
            {
                var member = method.Module.ResolveMember(BitConverter.ToInt32(code, i), generic, own)!;
                // A method that calls only itself does not count as used.
                if (member != method) yield return member;
                // The owner may be a constructed type such as Foo<Bar>, through which Bar is found
                // too.
                if (member.DeclaringType is { } owner) yield return owner;
                if (member is MethodInfo { IsGenericMethod: true } call)
                    foreach (var argument in call.GetGenericArguments()) yield return argument;
            }
            // Classes are also named in strings: "UI.Shop, Bag" looks up Shop and Bag.
            if (op.OperandType == OperandType.InlineString && method.DeclaringType != typeof(UIBinderGenerator.LayoutRows))
                foreach (var named in method.Module.ResolveString(BitConverter.ToInt32(code, i)).Split(' ', ',', '\n').SelectMany(x => Named[x.Split('.')[^1].Trim()])) yield return named;
            // The step must match the operand's exact length, or the next opcode is read from the
            // middle of data. A switch holds a count and one offset per target: three targets take
            // 16 bytes.
            i += op.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, i),
                _ => 4,
            };
        }
    }
}
