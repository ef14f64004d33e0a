/*
 * Runs inside the compiler as a set of incremental pipelines that Initialize sets up once. Layout
 * files and the style sheet come in as additional texts and are turned into facts; classes of the
 * compilation come in through syntax alone, picked by the spelling of their base or name. The
 * pipelines then join the two sides, so that binding code, row, instance and piece lists are
 * written and mismatches become build errors. All output goes through Write and all errors through
 * Report, which also turns positions back into the compiler's counting.
 */
using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Layouts;

/// <summary>Gives the client one binding class for each layout and the list of what is built from what.</summary>
[Generator]
public sealed class BindingGenerator : IIncrementalGenerator
{
    /// <summary>
    /// The format is only a slot, so a fault's text arrives whole as the argument and braces in it
    /// do no harm.
    /// </summary>
    static readonly DiagnosticDescriptor Wrong = new("LAYOUT1", "Layout", "{0}", "Layouts", DiagnosticSeverity.Error, true);

    static readonly string[] ScreenBases = ["UIDialog", "UIDialogGen", "UIScene", "UISceneGen"];

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // Backslashes are turned first so that the folder test also holds for Windows paths.
        var files = context.AdditionalTextsProvider.Where(x => x.Path.Replace('\\', '/').Contains("/layouts/") && x.Path.EndsWith(".xml", StringComparison.Ordinal));
        // Collected into a single value so that layouts can be combined with it even when there is
        // no style sheet; an empty one is parsed then. Of several, only the first found counts.
        var styles = files.Where(IsStyleSheet).Collect().Select((found, stop) => found.Length == 0 ? StyleSheet.Read("", "<styles />") : StyleSheet.Read(found[0].Path, TextOf(found[0], stop)));
        // Each layout is paired with the whole sheet, so a change in the styles can cause every
        // layout to be read again.
        var layouts = files.Where(x => !IsStyleSheet(x)).Combine(styles).Select((x, stop) => LayoutFacts.Of(LayoutFile.Read(x.Left.Path, TextOf(x.Left, stop), x.Right)));

        context.RegisterSourceOutput(styles, (output, sheet) => Report(output, sheet.Faults));
        context.RegisterSourceOutput(layouts, (output, layout) =>
        {
            Report(output, layout.Faults);
            // A name with folders is flattened for the generated file: shop/item gives
            // shop_item.g.cs.
            Write(output, layout.Name.Replace('/', '_'), layout.Code);
        });
        context.RegisterSourceOutput(layouts.Collect(), (output, all) =>
        {
            if (all.IsEmpty) return; // the server, which comes for the check of its text keys
            Report(output, House.FaultsBetween(all));
            Write(output, "LayoutRows", House.Rows(all));
        });
        var screens = context.SyntaxProvider.CreateSyntaxProvider(static (node, _) => IsScreen(node), static (x, _) => Declared((ClassDeclarationSyntax)x.Node)).Collect();
        context.RegisterSourceOutput(layouts.Collect().Combine(screens), (output, x) => Report(output, House.Homeless(x.Left, x.Right)));
        // Screens are split by the partial modifier: those without it get an error here, those
        // with it go into Instances below. Each is reported on its own, without collecting.
        var closed = context.SyntaxProvider.CreateSyntaxProvider(static (node, _) => IsScreen(node) && !Says(node, "partial"), static (x, _) => Declared((ClassDeclarationSyntax)x.Node));
        context.RegisterSourceOutput(closed, (output, x) => Report(output, [x.Say($"{x.Name} must be partial: its Instance is written for it")]));
        var open = context.SyntaxProvider.CreateSyntaxProvider(static (node, _) => IsScreen(node) && Says(node, "partial"), static (x, _) => NameOf(x.Node)).Collect();
        context.RegisterSourceOutput(open.Select((x, _) => House.Instances(x)), (output, code) => Write(output, "Instances", code));
        var pieces = context.SyntaxProvider.CreateSyntaxProvider(static (node, _) => IsPiece(node), static (x, _) => NameOf(x.Node)).Collect();
        context.RegisterSourceOutput(layouts.Collect().Combine(pieces).Select((x, _) => House.Pieces(x.Left, x.Right)), (output, code) => Write(output, "Pieces", code));
        var components = layouts.SelectMany((x, _) => x.Components).Collect();
        // The one check that needs the whole compilation, so it runs again after any change of
        // code; the others get by with syntax or the layouts.
        context.RegisterSourceOutput(components.Combine(context.CompilationProvider), (output, x) => Report(output, Unknown(x.Left, x.Right)));
    }

    static void Write(SourceProductionContext output, string file, string code)
    {
        // Empty code means there is nothing to add, so the producers need no test of their own.
        if (code != "") output.AddSource(file + ".g.cs", SourceText.From(code, Encoding.UTF8));
    }

    /// <summary>
    /// Compares endings, so a qualified Engine.UIDialog and a generated ShopUIDialogGen both match.
    /// Only the first entry of the base list is looked at, which is where C# wants a base class.
    /// </summary>
    static bool IsScreen(SyntaxNode node) => BaseOf(node) is { } type && ScreenBases.Any(x => type.EndsWith(x, StringComparison.Ordinal));

    static bool IsPiece(SyntaxNode node) => BaseOf(node) is not null && NameOf(node).EndsWith("UITpl", StringComparison.Ordinal);

    /// <summary>Of a class that can be made.</summary>
    static string? BaseOf(SyntaxNode node) => node is ClassDeclarationSyntax { BaseList.Types: var bases, TypeParameterList: null } && !Says(node, "abstract") ? bases[0].Type.ToString() : null;

    /// <summary>
    /// Casts without a test: callers must already know that the node is a class declaration, which
    /// a true IsScreen or IsPiece proves.
    /// </summary>
    static bool Says(SyntaxNode node, string modifier) => ((ClassDeclarationSyntax)node).Modifiers.Any(x => x.Text == modifier);

    static string NameOf(SyntaxNode node) => ((ClassDeclarationSyntax)node).Identifier.Text;

    static Mention Declared(ClassDeclarationSyntax screen)
    {
        var at = screen.Identifier.GetLocation().GetLineSpan();
        // Roslyn counts lines and columns from zero, a Place from one; Report takes the one off
        // again.
        return new Mention(screen.Identifier.Text, at.Path, new Place(at.StartLinePosition.Line + 1, at.StartLinePosition.Character + 1));
    }

    static bool IsStyleSheet(AdditionalText file) => Path.GetFileName(file.Path) == "styles.xml";

    static string TextOf(AdditionalText file, System.Threading.CancellationToken stop) => file.GetText(stop)?.ToString() ?? "";

    /// <summary>
    /// Grouped so that each name is looked up once though every mention is reported. The Engine
    /// lookup also sees referenced assemblies, while the search by simple name covers only
    /// declarations in the source being compiled.
    /// </summary>
    static IEnumerable<Fault> Unknown(ImmutableArray<Mention> components, Compilation compilation) => components
        .GroupBy(x => x.Name)
        .Where(x => compilation.GetTypeByMetadataName("Engine." + x.Key) is null && !compilation.ContainsSymbolsWithName(x.Key, SymbolFilter.Type))
        .SelectMany(x => x, (x, mention) => mention.Say($"unknown component {x.Key}"));

    static void Report(SourceProductionContext output, IEnumerable<Fault> faults)
    {
        foreach (var fault in faults)
        {
            var at = new LinePosition(Math.Max(0, fault.Line - 1), Math.Max(0, fault.Column - 1));
            output.ReportDiagnostic(Diagnostic.Create(Wrong, Location.Create(fault.File, default, new LinePositionSpan(at, at)), fault.Text));
        }
    }
}
