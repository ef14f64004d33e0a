using System.Threading;
using Engine;

namespace Corvel;

/// <summary>
/// A singleton that needs frames and routines: found in the scene, or made on a kept object of its own. Once destroyed it
/// never comes back. A class that overrides <see cref="WhenWoken"/> or <see cref="WhenDestroyed"/> calls the base first.
/// </summary>
public abstract class SingletonBehaviour<T> : Component where T : SingletonBehaviour<T>
{
    static readonly Lock _lock = new();
    static T? _instance;
    static bool _application_is_quitting, _making;

    static SingletonBehaviour() => FreshStart.Join(() =>
    {
        _instance = null;
        _application_is_quitting = false;
    });

    public static T? Instance
    {
        get
        {
            if (_application_is_quitting) return null;
            if (_instance is not null) return _instance;
            lock (_lock)
            {
                _instance ??= GameObject.FindAny<T>() ?? Make();
                return _instance;
            }
        }
    }

    static T Make()
    {
        _making = true;
        try
        {
            var made = new GameObject($"(singleton) {typeof(T).FullName}").Add<T>();
            _instance = made;
            made.Initialize();
            return made;
        }
        finally
        {
            _making = false;
        }
    }

    /// <summary>Runs once on a component that <see cref="Instance"/> made.</summary>
    public virtual void Initialize()
    {
        if (Transform.Parent is null) GameObject.KeepForever();
    }

    /// <summary>A wake hook may ask for its own <see cref="Instance"/> and gets the component being born.</summary>
    protected override void WhenWoken()
    {
        if (_making) _instance ??= (T)this;
    }

    protected override void WhenDestroyed()
    {
        _application_is_quitting = true;
        _instance = null;
    }
}
