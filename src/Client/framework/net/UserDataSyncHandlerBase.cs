using System;
using System.Collections.Generic;

namespace Vantrel;

public interface IUserDataSyncHandler
{
    /// <summary>Takes one record of the batch.</summary>
    void Handle(Corvel.IMessage message);
}

public interface IUserDataSyncHandlerPlus : IUserDataSyncHandler
{
    /// <summary>The batch is complete.</summary>
    void Commit();
}

/// <summary>Says which records a sync handler takes. Its name must stand in <see cref="UserDataSyncProcHandler.Handlers"/>, too.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UserDataSyncHandlerAttribute(Type type) : Attribute
{
    public Type type { get; } = type;
}

/// <summary>Gathers the records of one class and tells their feature once for each batch.</summary>
public abstract class UserDataSyncHandlerBase<T> : IUserDataSyncHandlerPlus where T : class, Corvel.IMessage
{
    readonly List<T> _list = [];

    public virtual void Commit()
    {
        if (_list.Count == 0) return;
        try
        {
            Commit(_list);
        }
        finally
        {
            _list.Clear();
        }
    }

    public virtual void Handle(Corvel.IMessage message) => _list.Add((T)message);

    /// <summary>In the order in which they came. The list serves the next batch: copy what is to stay.</summary>
    protected abstract void Commit(List<T> records);
}
