using System.Threading;

namespace Corvel;

/// <summary>One lock for all tables: they load each other.</summary>
static class Tables
{
    internal static readonly Lock Gate = new();
}
