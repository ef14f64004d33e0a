using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>
/// Asks the game server. A request is a path, its own fields and what to do with the answer; who asks is added here. Refusals and lost
/// connections end in a toast, unless the caller takes them.
/// </summary>
public static partial class GameService
{
    /// <summary>Seconds before an open request shows.</summary>
    const float QUIET_TIME = 1;

    /// <summary>What is insisted on is asked again after 1, 2, 4 ... seconds, but not for ever if the server does not want to answer.</summary>
    const int LONGEST_PAUSE = 60, MOST_REFUSALS = 8;

    static readonly HashSet<string> _under_way = [];

    /// <summary>What is insisted on and waits for its next try, by address and fields.</summary>
    static readonly Dictionary<string, Pending> _pending = [];
    static Errand? _errand;
    static (int Frame, long Diamonds) _shown_price = (-1, 0);
    static string _server_host_address = "";
    static int _session;

    static GameService() => FreshStart.Join(() =>
    {
        _global_handler_dic.Clear();
        _under_way.Clear();
        _pending.Clear();
        (_server_host_address, _shown_price) = ("", (-1, 0));
    });

    /// <summary>
    /// After a restart the managers belong to another character: whatever the game asked before is not answered any more. Called just
    /// before the loading scene shows.
    /// </summary>
    public static void BeginSession()
    {
        _session++;
        _under_way.Clear();
        _pending.Clear();
        AnswerTurn.LetAllPass();
    }

    /// <summary>What this asks is asked again until there is an answer, and so is what the answers pull: without them the game would stay behind the server.</summary>
    public static void Insist(Action ask) => (Present_Errand with { Insists = true, Follows = false }).Carry<bool>(_ => ask())(true);

    /// <summary>For all that this frame's tap asks: the server takes no more diamonds than the button shows, which may be behind after a lost answer.</summary>
    public static void PayAtMost(long diamonds) => _shown_price = (Clock.Frame, diamonds);

    /// <summary>The frame in which somebody asked for the answer that is being taken; without one this frame.</summary>
    public static int Asked => Present_Errand.Asked;

    /// <summary>For what the server renews at a known time, by its clock. A second later, for that may be a little behind; never for a time that is past.</summary>
    /// <param name="timer">Its name at the scheduler. It waits for one time only.</param>
    public static void InsistAt(string timer, int time, Action ask)
    {
        Scheduler.Instance?.Remove(timer);
        if (time >= TimeUtil.Now) Scheduler.Instance?.RegisterOnce(timer, () => Insist(ask), time - TimeUtil.Now + 1);
    }

    /// <summary>Where the sign-in asks. Without a slash at the end.</summary>
    public static void SetHostAddress(string address_port) => _server_host_address = address_port;

    /// <summary>For requests that answer only with success.</summary>
    public static void ServerPost(string url, Dictionary<string, object?>? post_data = null, Action? success_callback = null,
        LocalFailCallBack? local_fail_callback = null, bool blockUI = true, bool blockUI_mask = true, bool blockUI_anim = true) =>
        HttpPostFullUrl(GameGlobal.Server_Url + url, AddSender(post_data), success_callback, local_fail_callback, blockUI, blockUI_mask, blockUI_anim);

    /// <summary>T is what the server answers: a message, a list of messages, int or bool. Before the sign-in nothing is sent.</summary>
    public static void ServerPost<T>(string url, Dictionary<string, object?>? post_data = null, Action<T>? success_callback = null,
        LocalFailCallBack? local_fail_callback = null, bool blockUI = true, bool blockUI_mask = true, bool blockUI_anim = true)
    {
        if (string.IsNullOrEmpty(GameGlobal.Server_Url)) return;
        HttpPostFullUrl(GameGlobal.Server_Url + url, AddSender(post_data), success_callback, local_fail_callback, blockUI, blockUI_mask, blockUI_anim);
    }

    /// <summary>Posted once, and not answered yet.</summary>
    public static bool IsUnderWay(string url) => _under_way.Contains(url);

    /// <summary>For what must not happen twice, such as claims and purchases: dropped while the same path is under way.</summary>
    public static void PostOnce(string url, Dictionary<string, object?>? post_data = null, Action? success_callback = null,
        LocalFailCallBack? local_fail_callback = null, bool blockUI = true, bool blockUI_mask = true, bool blockUI_anim = true)
    {
        if (!_under_way.Add(url)) return;
        Post(GameGlobal.Server_Url + url, AddSender(post_data), bytes => _OnNetSuccess(bytes, success_callback, local_fail_callback),
            local_fail_callback, blockUI, blockUI_mask, blockUI_anim, () => _under_way.Remove(url));
    }

    /// <inheritdoc cref="PostOnce(string, Dictionary{string, object?}?, Action?, LocalFailCallBack?, bool, bool, bool)"/>
    public static void PostOnce<T>(string url, Dictionary<string, object?>? post_data = null, Action<T>? success_callback = null,
        LocalFailCallBack? local_fail_callback = null, bool blockUI = true, bool blockUI_mask = true, bool blockUI_anim = true)
    {
        if (string.IsNullOrEmpty(GameGlobal.Server_Url) || !_under_way.Add(url)) return;
        Post(GameGlobal.Server_Url + url, AddSender(post_data), bytes => _OnNetSuccess(bytes, success_callback, local_fail_callback),
            local_fail_callback, blockUI, blockUI_mask, blockUI_anim, () => _under_way.Remove(url));
    }

    /// <summary>Asks the sign-in service, which does not know the player yet.</summary>
    public static void HttpPost(string url, Dictionary<string, object?>? post_data = null, Action? success_callback = null,
        LocalFailCallBack? local_fail_callback = null, bool blockUI = true, bool blockUI_mask = true, bool blockUI_anim = true) =>
        HttpPostFullUrl(_server_host_address + url, post_data, success_callback, local_fail_callback, blockUI, blockUI_mask, blockUI_anim);

    /// <inheritdoc cref="HttpPost(string, Dictionary{string, object?}?, Action?, LocalFailCallBack?, bool, bool, bool)"/>
    public static void HttpPost<T>(string url, Dictionary<string, object?>? post_data = null, Action<T>? success_callback = null,
        LocalFailCallBack? local_fail_callback = null, bool blockUI = true, bool blockUI_mask = true, bool blockUI_anim = true) =>
        HttpPostFullUrl(_server_host_address + url, post_data, success_callback, local_fail_callback, blockUI, blockUI_mask, blockUI_anim);

    public static void HttpPostFullUrl(string url, Dictionary<string, object?>? post_data = null, Action? success_callback = null,
        LocalFailCallBack? local_fail_callback = null, bool blockUI = true, bool blockUI_mask = true, bool blockUI_anim = true) =>
        Post(url, post_data, bytes => _OnNetSuccess(bytes, success_callback, local_fail_callback), local_fail_callback, blockUI, blockUI_mask, blockUI_anim);

    public static void HttpPostFullUrl<T>(string url, Dictionary<string, object?>? post_data = null, Action<T>? success_callback = null,
        LocalFailCallBack? local_fail_callback = null, bool blockUI = true, bool blockUI_mask = true, bool blockUI_anim = true) =>
        Post(url, post_data, bytes => _OnNetSuccess(bytes, success_callback, local_fail_callback), local_fail_callback, blockUI, blockUI_mask, blockUI_anim);

    /// <summary>Hands over the answer as it came. Only <paramref name="block_ui"/> has an effect on what the player sees.</summary>
    public static void _HttpPostFullUrl(string url, Dictionary<string, object?>? post_data, Action<byte[]>? on_success, Action<string>? on_fail,
        bool block_ui, bool show_block_mask, bool show_block_anim)
    {
        if (block_ui) NetWaitingUI.Instance?.Show(false, false, QUIET_TIME);
        if (HttpService.Instance is not { } http) return;
        var turn = new AnswerTurn(url);
        http.Post(url, post_data, turn.Takes(InSession<byte[]>(url, on_success, Release)), turn.Takes(InSession<string>(url, on_fail, Release)));

        void Release()
        {
            if (block_ui) NetWaitingUI.Instance?.Hide();
        }
    }

    /// <summary>Asks the version service about this version of the game.</summary>
    /// <param name="paramData">A record whose members are the fields: <c>new { version, os, channel_id }</c>.</param>
    public static void CheckVersion(object paramData, Action<JsonObject?>? successCallback, Action<JsonObject>? failCallback)
    {
        var form = FieldsOf(paramData);
        if (!string.IsNullOrWhiteSpace(User.Instance.Passport)) form["openid"] = User.Instance.Passport;
        PostForJson(GameCommonGlobal.checkVersionUrl, form, successCallback, failCallback);
    }

    /// <inheritdoc cref="CheckVersion"/>
    public static void CheckForceUpgrade(object paramData, Action<JsonObject?>? successCallback, Action<JsonObject>? failCallback) =>
        PostForJson(GameCommonGlobal.checkForceUpgradeUrl, FieldsOf(paramData), successCallback, failCallback);

    /// <summary>What the version service would say if it could tell that it failed.</summary>
    public static JsonObject CreateErrorJson(string msg) => new() { ["data"] = null, ["msg"] = msg, ["succ"] = -1 };

    static void Post(string url, Dictionary<string, object?>? post_data, Action<byte[]> read, LocalFailCallBack? fail, bool block, bool mask, bool anim, Action? ended = null)
    {
        var errand = Present_Errand;
        var insists = errand.Insists && !(errand.Follows && ended is not null);
        (errand, read) = (errand with { Follows = true }, (errand with { Follows = true }).Carry(read));
        Ask(0);

        void Ask(int times) => _HttpPostFullUrl(url, post_data, bytes =>
        {
            ended?.Invoke();
            if (insists && times < MOST_REFUSALS && bytes is [not (byte)ResultCode.Success, ..]) AskAgain(times);
            else read(bytes);
        }, error =>
        {
            ended?.Invoke();
            if (insists) AskAgain(times);
            else errand.Carry<string>(x => _OnNetFail(x, fail))(error);
        }, block && times == 0, mask, anim);

        // who insists on the same waits along: else each tap during an outage would leave requests behind
        void AskAgain(int times)
        {
            var what = post_data is null ? url : $"{url}?{string.Join('&', post_data)}";
            if (_pending.TryGetValue(what, out var other)) (times, read) = (Math.Min(times, other.Times), other.Read + read);
            var mine = _pending[what] = new(times, read);
            Global.Instance?.registerScheduleOnce_canStop(Math.Min(LONGEST_PAUSE, MathF.Pow(2, times)), InSession(() =>
            {
                if (_pending.GetValueOrDefault(what) != mine) return;
                _pending.Remove(what);
                Ask(times + 1);
            }));
        }
    }

    sealed record Pending(int Times, Action<byte[]> Read);

    static Errand Present_Errand => _errand ?? new(Clock.Frame);

    /// <summary>What a request hands on to those that follow from its answer.</summary>
    /// <param name="Asked">The frame in which the first was asked.</param>
    /// <param name="Insists">There must be an answer.</param>
    /// <param name="Follows">It came from an answer: then a claim or a purchase is not asked twice, though its pulls are.</param>
    readonly record struct Errand(int Asked, bool Insists = false, bool Follows = false)
    {
        internal Action<T> Carry<T>(Action<T> take)
        {
            var errand = this;
            return answer =>
            {
                var other = _errand;
                _errand = errand;
                try
                {
                    take(answer);
                }
                finally
                {
                    _errand = other;
                }
            };
        }
    }

    /// <summary>What the caller has put in already stays, even when it is empty.</summary>
    static Dictionary<string, object?> AddSender(Dictionary<string, object?>? post_data)
    {
        post_data ??= [];
        post_data.TryAdd("uid", User.Instance.Uid);
        post_data.TryAdd("pid", User.Instance.Pid);
        post_data.TryAdd("token", User.Instance.Token);
        post_data.TryAdd("client_version", VersionConfig.Instance.version);
        if (_shown_price.Frame == Clock.Frame) post_data.TryAdd("most_diamonds", _shown_price.Diamonds);
        return post_data;
    }

    static Dictionary<string, object?> FieldsOf(object parameters) =>
        parameters.GetType().GetProperties().ToDictionary(x => x.Name, x => x.GetValue(parameters));

    static void PostForJson(string url, Dictionary<string, object?> form, Action<JsonObject?>? success, Action<JsonObject>? fail)
    {
        HttpService.Instance?.Post(url, HttpService.FormOf(form), InSession<string>(url, Read), InSession<string>(url, error => fail?.Invoke(CreateErrorJson(error))));

        void Read(string text)
        {
            JsonNode? answer;
            try
            {
                answer = JsonNode.Parse(text);
            }
            catch (JsonException e)
            {
                fail?.Invoke(CreateErrorJson(e.Message));
                return;
            }
            success?.Invoke(answer as JsonObject);
        }
    }

    static Action InSession(Action work)
    {
        var session = _session;
        return () =>
        {
            if (session == _session) work();
        };
    }

    /// <summary>Runs the callback only if the game has not been restarted since. Its faults are logged with the address, which holds no secret.</summary>
    static Action<T> InSession<T>(string url, Action<T>? callback, Action? always = null)
    {
        var session = _session;
        return answer =>
        {
            always?.Invoke();
            if (session != _session) return;
            try
            {
                callback?.Invoke(answer);
            }
            catch (Exception e)
            {
                Log.Write(LogKind.Error, $"The answer to {url} was not taken: {e}");
            }
        };
    }
}
