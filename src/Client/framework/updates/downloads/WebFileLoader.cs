/*
 * Carries one download through its states, moving only when UpdateState is called. An owner calls
 * SetState with Start or Dispose, and the next UpdateState acts on it. While Loading, each step
 * tells the observers the progress, then looks for the end of the request or a stall. Completion,
 * stall and cancel all go through Release, which drops the request and resets the stall count.
 */
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>One transfer, stepped once a frame. It fails when it stalls, or when more comes than was announced.</summary>
public sealed class WebFileLoader(string url, int group_id, long file_len, object? user_data)
{
    public enum State { None = 0, Start = 1, Loading = 2, Complate = 3, Error = 4, Dispose = 5 }

    readonly List<IWebFileObserver> observers = [];
    WebCall? www;
    float time_out_counter;
    int old_downloaded;

    public string Url => url;
    public int DownloadQueueGroupId => group_id;
    public long Length => file_len;
    public object? UserData => user_data;
    public State CurState { get; private set; }
    public bool IsDone { get; private set; }
    /// <summary>Seconds that may pass without a new byte.</summary>
    public int TimeOut { get; set; } = 30;
    public IReadOnlyList<IWebFileObserver> ObserversList => observers;

    public void SetState(State state) => CurState = state;

    public void AddObserver(IWebFileObserver ob)
    {
        if (!observers.Contains(ob)) observers.Add(ob);
    }

    public void RemoveObserver(IWebFileObserver ob) => observers.Remove(ob);

    public void RemoveAllObserver() => observers.Clear();

    public void UpdateState()
    {
        if (CurState == State.Start) Start();
        else if (CurState == State.Dispose) Dispose();
        else if (CurState == State.Loading && www is { } request) Watch(request);
    }

    void Start()
    {
        IsDone = false;
        www = Web.Get(url, Web.NoLimit, file_len);
        CurState = State.Loading;
    }

    void Watch(WebCall request)
    {
        DispatchProgress(request);
        if (www is null) return; // an observer has cancelled
        if (request.Done)
        {
            LoadDone(request);
            return;
        }
        var received = (int)request.Received;
        // Adds up frame time while the byte count stands still; a new byte sets it back to 0. With
        // TimeOut 30, a count of 29.9 and a frame of 0.2 make 30.1, and the transfer fails. The
        // wait for the first byte counts too.
        time_out_counter = received == old_downloaded ? time_out_counter + Clock.Delta : 0;
        old_downloaded = received;
        if (time_out_counter <= TimeOut) return;
        Release();
        DispatchErrorEvent("progress time out" + url);
        CurState = State.Error;
    }

    void LoadDone(WebCall request)
    {
        // Set before the observers are called, whereas CurState gets its final value after they
        // return. A stall or a cancel does not set it.
        IsDone = true;
        Release();
        if (request.Error is { } error) DispatchErrorEvent($"{error},{url}");
        else DispatchComplate(request.Bytes);
        CurState = request.Error is null ? State.Complate : State.Error;
    }

    void Dispose()
    {
        // Only a request still under way is reported as cancelled; otherwise the state goes back
        // to None in silence.
        if (www is not null)
        {
            Release();
            DispatchErrorEvent("cancel");
        }
        CurState = State.None;
    }

    void Release()
    {
        www?.Dispose();
        (www, time_out_counter, old_downloaded) = (null, 0, 0);
    }

    void DispatchProgress(WebCall request)
    {
        // By index on the live list: a foreach would throw if an observer came or went inside
        // OnProcess.
        for (var i = 0; i < observers.Count; i++) observers[i].OnProcess(null, request.Progress, (int)request.Received, user_data);
    }

    void DispatchComplate(byte[] body)
    {
        // A copy, so that observers may leave the list while they are being told.
        foreach (var observer in observers.ToArray()) observer.OnComplate(null, body, url, user_data, this);
    }

    void DispatchErrorEvent(string error)
    {
        foreach (var observer in observers.ToArray()) observer.OnError(null, error, user_data);
    }
}
