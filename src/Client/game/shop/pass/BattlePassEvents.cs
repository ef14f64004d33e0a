public static partial class ClientEventDef
{
    /// <summary>The record is there, or another step is reached.</summary>
    public const string BATTLE_PASS_PULL_INFO_SUCCESS = "BATTLE_PASS_PULL_INFO_SUCCESS";

    /// <summary>With the items as a text, which is empty when nothing was due.</summary>
    public const string BATTLE_PASS_GET_REWARD = "BATTLE_PASS_GET_REWARD";
}
