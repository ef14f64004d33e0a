using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Corvel;

/// <summary>A table and its one instance. While it loads, its own hooks already find it.</summary>
public abstract class ConfigTable<K, V, TSelf>(string cfg_path) : GameConfigManager<K, V>(cfg_path)
    where K : notnull where V : class, IGameConfig, new() where TSelf : ConfigTable<K, V, TSelf>, new()
{
    static TSelf? _instance, _loading;

    static ConfigTable() => FreshStart.Join(() => _instance = null); // the next use reads the file again

    public static TSelf Instance => _instance ?? Make();
    [Spare] public static TSelf getInstance() => Instance;

    static TSelf Make()
    {
        lock (Tables.Gate)
        {
            if ((_instance ?? _loading) is { } there) return there;
            try
            {
                return _instance = new TSelf();
            }
            catch (TargetInvocationException e) when (e.InnerException is { } cause)
            {
                ExceptionDispatchInfo.Throw(cause);
                throw;
            }
        }
    }

    private protected override void WhileLoading(bool on) => _loading = on ? (TSelf)this : null;
}
