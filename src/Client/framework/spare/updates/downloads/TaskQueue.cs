using System;
using System.Collections.Generic;
using System.Linq;

namespace Corvel;

/// <summary>Named pieces of work that run one after another: all at once, or one a call.</summary>
public sealed class TaskQueue
{
    /// <summary>Stands inside the queue: beside it, it would clash with the runtime's tasks wherever both namespaces are used.</summary>
    public sealed class Task(Action work, string taskName = "defaultTaskName")
    {
        public string TaskName => taskName;
        public Action Action => work;
    }

    readonly LinkedList<Task> _tasks = [];
    int m_TasksNum;

    public Action? OnStart { get; set; }
    public Action? OnFinish { get; set; }

    /// <summary>From 0 to 1, of the tasks that were there at the start.</summary>
    public float TaskProcess => m_TasksNum == 0 ? 0 : 1 - (float)_tasks.Count / m_TasksNum;

    public void AddTask(Task task) => _tasks.AddLast(task);

    public void AddTask(Action action) => AddTask(new Task(action));

    public void RemoveTask(Task task) => _tasks.Remove(task);

    public void RemoveTask(string name)
    {
        if (_tasks.FirstOrDefault(x => x.TaskName == name) is { } task) RemoveTask(task);
    }

    public void Clear()
    {
        _tasks.Clear();
        m_TasksNum = 0;
    }

    public void Start()
    {
        m_TasksNum = _tasks.Count;
        OnStart?.Invoke();
        NextTask();
    }

    public void NextTask()
    {
        while (_tasks.Count > 0) RunFirst();
        OnFinish?.Invoke();
    }

    public void UpdateNextTask()
    {
        if (_tasks.Count > 0) RunFirst();
        else OnFinish?.Invoke();
    }

    void RunFirst()
    {
        var task = _tasks.First!.Value;
        _tasks.RemoveFirst();
        task.Action();
    }
}
