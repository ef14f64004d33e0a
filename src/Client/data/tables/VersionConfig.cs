using System;
using Corvel;

/// <summary>The client's number, which every request carries. It never falls below the one that this source was written for.</summary>
public sealed class VersionConfig() : SingletonGameConfig<VersionConfig>("cfg_version")
{
    public static readonly long _client_version = 100001001001;

    [Col(0)] public long version { get; set; }

    protected override void OnConfigLoaded() => version = Math.Max(version, _client_version);
}
