using ServerCommon;

public interface ICheckIsReadyAction
{
    /// <summary>What was pulled has arrived.</summary>
    bool IsReady();
}

/// <summary>The first data of a feature, pulled from the server around the entry into the main scene.</summary>
public interface ISceneAction : ICheckIsReadyAction
{
    /// <summary>Asks the server. Comes again while the data is missing.</summary>
    void SceneAction();
}

/// <summary>Pulled once the main scene stands.</summary>
public interface IEnterSceneAction : ISceneAction;

/// <summary>Pulled while the game loads; the main scene waits for it.</summary>
public interface IBeforeEnterSceneAction : ISceneAction;

public static class IEnterSceneActionExtern
{
    /// <param name="check_function_type">Not before this function is open; NONE for always.</param>
    /// <param name="priority">Higher ones come first.</param>
    public static void RegisterEnterSceneAction(this IEnterSceneAction action, FunctionType check_function_type, int retry_times, int priority) =>
        UserEnterSceneDataManager.Instance.Register(action, check_function_type, retry_times, priority);

    public static void RegisterBeforeEnterSceneAction(this IBeforeEnterSceneAction action, int priority) =>
        UserEnterSceneDataManager.Instance.Register(action, priority);
}
