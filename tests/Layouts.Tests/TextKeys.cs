/*
 * Runs the TextKeyCheck analyzer over small snippets and compares the text keys it reports with
 * the expected ones. A snippet becomes the body of Run, where it can call Get, whose parameter
 * carries the TextKey attribute, and Plain, which takes ordinary text. English gives the analyzer
 * a language table that knows the single key MAIL_HELLO.
 */
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;
using Xunit;

namespace Layouts.Tests;

public class TextKeys
{
    sealed class English : AdditionalText
    {
        public override string Path => "assets/lang/cfg_lang_en.csv";

        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From("name,value\nMAIL_HELLO,Hello\n");
    }

    /// <summary>
    /// A key counts when it is fully written out: "MAIL_" + other is passed over, while constants
    /// and the branches of ?:, switch and ?? are followed, giving A, B and C. In plain text a key
    /// starts with # and may end at a comma, so "#MAIL_B,{other}" still yields MAIL_B.
    /// </summary>
    [Theory]
    [InlineData("""Get("MAIL_HELLO"); Get(other); Get("MAIL_" + other); Plain("ANY_THING");""", "")]
    [InlineData("""Plain("#FFAA00"); Plain($"#MAIL_NO{other}"); Plain("#MAIL_NO" + other); Get("#MAIL_HELLO,5");""", "")]
    [InlineData("""Get("MAIL_HELO");""", "MAIL_HELO")]
    [InlineData("""const string KEY = "A"; Get(other == "" ? KEY : other switch { "x" => "B", _ => other ?? "C" });""", "A B C")]
    [InlineData("""Plain("#MAIL_A"); Plain($"#MAIL_B,{other}");""", "MAIL_A MAIL_B")]
    public async Task Keys_that_are_written_out_stand_in_the_table(string code, string unknown)
    {
        var tree = CSharpSyntaxTree.ParseText($$"""
            class TextKeyAttribute : System.Attribute;
            class Use
            {
                void Get([TextKey] string key) { }
                void Plain(string text) { }
                void Run(string other) { {{code}} }
            }
            """, cancellationToken: TestContext.Current.CancellationToken);
        var found = await CSharpCompilation.Create("Use", [tree], [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)])
            .WithAnalyzers([new TextKeyCheck()], new AnalyzerOptions([new English()])).GetAnalyzerDiagnosticsAsync(TestContext.Current.CancellationToken);
        // The key is the first quoted part of each message. Sorting makes the result independent
        // of the order in which diagnostics arrive.
        Assert.Equal(unknown, string.Join(' ', found.Select(x => x.GetMessage().Split('"')[1]).Order()));
    }
}
