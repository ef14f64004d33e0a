/*
 * Turns the text fields of a posted form into checked values. Most readers go through Text, which
 * refuses a missing or overlong field by throwing InvalidParam, and then add their own check of
 * format and range. Id and Secret read the fields directly and do not throw when one is missing.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Http;
using ServerCommon;

namespace Server;

/// <summary>The fields of a request. What is missing, no number, out of range or no member refuses the request.</summary>
public sealed class Form(IReadOnlyDictionary<string, string> fields)
{
    internal static Form Empty { get; } = new(new Dictionary<string, string>());

    internal static async Task<Form?> Read(HttpRequest request)
    {
        // A request without a form body is valid and has no fields; null is kept for a body that
        // can't be read.
        if (!request.HasFormContentType) return Empty;
        try
        {
            var form = await request.ReadFormAsync();
            // Of a field sent several times only the first value counts.
            return new(form.ToDictionary(x => x.Key, x => x.Value.FirstOrDefault() ?? "", StringComparer.Ordinal));
        }
        catch (Exception e) when (e is InvalidDataException or IOException or NotSupportedException)
        {
            return null;
        }
    }

    public string Text(string name, int longest = 1000) =>
        fields.TryGetValue(name, out var text) && text.Length <= longest ? text : throw Invalid();

    /// <summary>What a player has written for others to read.</summary>
    public string Foreign(string name, int longest = 1000) => ForeignText.Clean(Text(name, longest));

    /// <summary>
    /// Takes digits with an optional leading sign: "-5" passes, while " 5", "1,000" and "5.0" are
    /// refused. Both bounds are inclusive.
    /// </summary>
    public long Long(string name, long min = long.MinValue, long max = long.MaxValue) =>
        long.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) && number >= min && number <= max
            ? number : throw Invalid();

    /// <summary>
    /// The bounds are ints, so the cast can't cut anything off.
    /// </summary>
    public int Int(string name, int min = int.MinValue, int max = int.MaxValue) => (int)Long(name, min, max);

    public bool Has(string name) => fields.ContainsKey(name);

    /// <summary>
    /// Only these exact spellings count; "true" and "1" are refused.
    /// </summary>
    public bool Bool(string name) => Text(name) switch { "True" => true, "False" => false, _ => throw Invalid() };

    /// <summary>Sent as the member's name.</summary>
    public T Enum<T>(string name) where T : struct, Enum =>
        System.Enum.GetNames<T>().Contains(Text(name), StringComparer.Ordinal) ? System.Enum.Parse<T>(Text(name)) : throw Invalid();

    /// <summary>Numbers joined by "|".</summary>
    public List<int> Ids(string name)
    {
        var ids = new List<int>();
        // "3|7|7" gives 3, 7, 7 in that order. An empty text or a trailing "|" leaves an empty
        // piece, which is refused, as is any sign.
        foreach (var text in Text(name).Split('|'))
            ids.Add(int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : throw Invalid());
        return ids;
    }

    /// <summary>0 names nobody.</summary>
    internal long Id(string name) =>
        fields.TryGetValue(name, out var text) && long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;

    /// <summary>Secrets are kept and compared as hashes only.</summary>
    internal byte[] Secret(string name) => Hash(fields.GetValueOrDefault(name, ""));

    /// <summary>
    /// Account.SignIn stores tokens through this too, so changing it would leave the stored hashes
    /// unmatched.
    /// </summary>
    internal static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    static ResultCodeException Invalid() => new(ResultCode.InvalidParam);
}
