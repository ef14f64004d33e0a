/*
 * Reads the first row of a settings file into one shared object. The first use of Instance makes
 * it under the common lock, and the base constructor loads at once: columns first, then
 * OnConfigLoaded. On that first load the hooks run before the subclass constructor's body and
 * before Instance is set, so they must work on the object itself.
 */
using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Corvel;

/// <summary>Settings that stand in the first row of a file of their own.</summary>
public abstract class SingletonGameConfigBase
{
    readonly string _cfg_path;
    bool _cfg_loaded;

    protected SingletonGameConfigBase(string cfg_path)
    {
        _cfg_path = cfg_path;
        Load(false);
    }

    public void Load(bool reload)
    {
        if (_cfg_loaded && !reload) return;
        lock (Tables.Gate)
        {
            // Asked again inside the lock, as another thread may have loaded in the meantime.
            if (_cfg_loaded && !reload) return;
            var table = CSVService.getInstance().FetchRows(_cfg_path);
            // An empty file is no error: the properties keep their initial values, and the hook
            // still runs.
            if (table.getRowCount() > 0) FromRow(table.getDataRow(0));
            _cfg_loaded = true;
            OnConfigLoaded();
        }
    }

    protected virtual void FromRow(DataRow row) { }

    protected virtual void OnConfigLoaded() { }
}

/// <summary>Such settings as properties with <see cref="ColAttribute"/>, and their one instance.</summary>
public abstract class SingletonGameConfig<TSelf>(string cfg_path) : SingletonGameConfigBase(cfg_path) where TSelf : SingletonGameConfig<TSelf>, new()
{
    static TSelf? _instance;

    static SingletonGameConfig() => FreshStart.Join(() => _instance = null);

    public static TSelf Instance => _instance ?? Make();

    protected override void FromRow(DataRow row) => Columns<TSelf>.Fill((TSelf)this, row);

    static TSelf Make()
    {
        lock (Tables.Gate)
        {
            try
            {
                return _instance ??= new TSelf();
            }
            catch (TargetInvocationException e) when (e.InnerException is { } cause)
            {
                // Making a type parameter wraps what its constructor throws; this passes on the
                // cause with its own stack trace.
                ExceptionDispatchInfo.Throw(cause);
                throw;
            }
        }
    }
}
