/*
 * Compiles layouts held in memory with the binding generator and keeps the outcome for the tests.
 * The constructor writes the style sheet and the given layouts, then runs once; Change and Type
 * alter one input and run again. The driver and the input compilation are carried from run to run,
 * which lets the generator reuse earlier results and gives Written its meaning.
 */
using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using System.Threading;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Layouts.Tests;

/// <summary>A game of a few layouts, built as the real one is.</summary>
sealed class Build
{
    const string Root = "/game/assets/layouts/";

    static readonly string Styles = """
        <styles>
          <color name="ink" value="#3A2044" />
          <panel name="dialog" sprite="panel/dialog" />
          <button name="close" sprite="button/close" at="top-right" move="-12 -30" size="76 76" />
          <text font-size="24" color="ink" />
          <text name="title" font-size="44" />
        </styles>
        """;

    /// <summary>
    /// The host lists the running test's assemblies in one string, joined by the platform's path
    /// separator. Client.dll is dropped from it, and the assembly that holds UIBinder is added by
    /// its own location.
    /// </summary>
    static readonly MetadataReference[] References =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Where(x => Path.GetFileName(x) is not "Client.dll").Select(x => MetadataReference.CreateFromFile(x)),
        MetadataReference.CreateFromFile(typeof(Corvel.UIBinder).Assembly.Location),
    ];

    /// <summary>
    /// Keyed by name, so writing a layout again replaces it.
    /// </summary>
    readonly Dictionary<string, AdditionalText> _files = [];
    CSharpCompilation _compilation = CSharpCompilation.Create("Game", references: References, options: new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
    /// <summary>
    /// Without step tracking the run result has no output steps, and Written could not be counted.
    /// </summary>
    GeneratorDriver _driver = CSharpGeneratorDriver.Create([new BindingGenerator().AsSourceGenerator()], driverOptions: new GeneratorDriverOptions(IncrementalGeneratorOutputKind.None, trackIncrementalGeneratorSteps: true));

    public Build(params (string Name, string Xml)[] layouts)
    {
        Write("styles", Styles);
        foreach (var (name, xml) in layouts) Write(name, xml);
        Run();
    }

    public IReadOnlyList<Diagnostic> Problems { get; private set; } = [];
    public Compilation Result { get; private set; } = null!;

    /// <summary>How many classes the last run wrote anew.</summary>
    public int Written { get; private set; }

    public void Change(string name, string xml)
    {
        Write(name, xml);
        Run();
    }

    /// <summary>
    /// Adds a source beside the earlier ones; nothing is ever taken out.
    /// </summary>
    public void Type(string code)
    {
        _compilation = _compilation.AddSyntaxTrees(CSharpSyntaxTree.ParseText(code));
        Run();
    }

    /// <summary>
    /// Gives null for a class that was not generated, in spite of the return type.
    /// </summary>
    public INamedTypeSymbol Class(string name) => Result.GetTypeByMetadataName("UIBinderGenerator." + name)!;

    public string Text(string file) => _driver.GetRunResult().GeneratedTrees.Single(x => x.FilePath.EndsWith(file, StringComparison.Ordinal)).ToString();

    /// <summary>
    /// Only the written file becomes a new object; the others stay the same for the next run.
    /// </summary>
    void Write(string name, string xml) => _files[name] = new MemoryText(Root + name + ".xml", xml);

    void Run()
    {
        // Drivers are immutable, so the returned one has to be kept. The generated sources go into
        // Result only and never into the input, or the next run would meet them twice.
        _driver = _driver.ReplaceAdditionalTexts([.. _files.Values]).RunGeneratorsAndUpdateCompilation(_compilation, out var result, out var problems);
        Result = result;
        // Generator diagnostics count at any severity, those of the compiler only as errors.
        Problems = [.. problems, .. result.GetDiagnostics().Where(x => x.Severity == DiagnosticSeverity.Error)];
        // The driver has a single generator, hence index 0. Cached and unchanged outputs are not
        // counted.
        Written = _driver.GetRunResult().Results[0].TrackedOutputSteps.SelectMany(x => x.Value).SelectMany(x => x.Outputs)
            .Count(x => x.Reason is IncrementalStepRunReason.New or IncrementalStepRunReason.Modified);
    }

    sealed class MemoryText(string path, string text) : AdditionalText
    {
        public override string Path => path;
        public override SourceText GetText(CancellationToken stop = default) => SourceText.From(text);
    }
}
