using System.Collections.Generic;
using ProtobufLibrary;

/// <summary>What a mode hands to <see cref="FightUIDialog"/> to have a fight played.</summary>
public sealed class FightParam
{
    /// <summary>A row of the scene table. Below 1: the scene of the report's mode.</summary>
    public int Scene_Id { get; set; }
    /// <summary>Of a main stage: the fight takes place in its land.</summary>
    public AdventureChapterConfig? Chapter { get; set; }
    public string Title { get; set; } = "";
    public MsgFightReport Report { get; set; } = new();
    /// <summary>Shown after a win. The items themselves come by push.</summary>
    public List<ThingBase>? Reward { get; set; }
}
