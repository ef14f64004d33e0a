/*
 * Raises an error when a text key written in code has no row in the English table. When a
 * compilation starts, Initialize reads the table from the additional files into a set of keys and
 * hands that set to two checks: CheckArgument looks at call arguments, CheckCommand at literals.
 * Both end in Report, which puts the error on the expression that holds the key. The set is
 * complete before either check is registered and is only read afterwards, which matters because
 * the actions may run concurrently.
 */
using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Layouts;

/// <summary>
/// A text key that is written out in code stands in the English table: one handed to a <c>[TextKey]</c> parameter, and any in the
/// form "#SOME_KEY" or "#SOME_KEY,argument". The packer holds the other languages against that table.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class TextKeyCheck : DiagnosticAnalyzer
{
    const string Table = "cfg_lang_en.csv";

    static readonly DiagnosticDescriptor Unknown = new("TEXT1", "Text", "No text \"{0}\" in " + Table, "Texts", DiagnosticSeverity.Error, true);

    /// <summary>The underscore tells a key from a colour.</summary>
    static readonly Regex Command = new("^#([A-Z][A-Z0-9]*(?:_[A-Z0-9]+)+)(,|$)");

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Unknown];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            var table = start.Options.AdditionalFiles.FirstOrDefault(x => x.Path.EndsWith(Table, StringComparison.Ordinal));
            // Without the table nothing is registered, so a project that does not pass it as an
            // additional file gets no errors.
            if (table?.GetText(start.CancellationToken) is not { } text) return;
            // Only the part before the first comma counts: a line "SHOP_TITLE,Shop" gives
            // SHOP_TITLE.
            var known = new HashSet<string>(text.Lines.Select(x => x.ToString().Split(',')[0]));
            start.RegisterOperationAction(x => CheckArgument(x, known), OperationKind.Argument);
            start.RegisterOperationAction(x => CheckCommand(x, known), OperationKind.Literal);
        });
    }

    static void CheckArgument(OperationAnalysisContext context, HashSet<string> known)
    {
        var argument = (IArgumentOperation)context.Operation;
        if (argument.Parameter?.GetAttributes().Any(x => x.AttributeClass?.Name == "TextKeyAttribute") != true) return;
        // Values that are not constant are passed over, and those starting with '#' are left to
        // CheckCommand.
        foreach (var choice in Choices(argument.Value))
            if (choice.ConstantValue.Value is string { Length: > 0 } key && key[0] != '#' && !known.Contains(key)) Report(context, choice, key);
    }

    static void CheckCommand(OperationAnalysisContext context, HashSet<string> known)
    {
        var literal = context.Operation;
        if (literal.ConstantValue.Value is not string text || Command.Match(text) is not { Success: true } match) return;
        // A key that ends with its literal may be continued by the next piece: "#ITEM_NAME" + id
        // is not judged, while "#ITEM_NAME," + id is, because the comma closes the key.
        var may_go_on = match.Groups[2].Length == 0 && literal.Parent is IInterpolatedStringTextOperation or IBinaryOperation;
        if (!may_go_on && !known.Contains(match.Groups[1].Value)) Report(context, literal, match.Groups[1].Value);
    }

    /// <summary>
    /// Unfolds an expression into the values it can result in, so that each is judged alone: a ?
    /// "X" : b ?? "Y" gives "X", b and "Y".
    /// </summary>
    static IEnumerable<IOperation> Choices(IOperation value) => value switch
    {
        IConditionalOperation { WhenFalse: { } otherwise } either => Choices(either.WhenTrue).Concat(Choices(otherwise)),
        ICoalesceOperation either => Choices(either.Value).Concat(Choices(either.WhenNull)),
        ISwitchExpressionOperation cases => cases.Arms.SelectMany(x => Choices(x.Value)),
        IConversionOperation conversion => Choices(conversion.Operand),
        _ => [value],
    };

    static void Report(OperationAnalysisContext context, IOperation at, string key) =>
        context.ReportDiagnostic(Diagnostic.Create(Unknown, at.Syntax.GetLocation(), key));
}
