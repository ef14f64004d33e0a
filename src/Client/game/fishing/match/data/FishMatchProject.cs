/*
 * Gives a match project its name and puts its score into words. FishMatchProjectFactory.Create
 * finds the project's row and builds the record for its type. The base record words a score as a
 * weight and takes the name from the config; the subclasses override only what differs, so counts
 * print as plain numbers and the two projects tied to one type of fish put that fish into the
 * name.
 */
using System.Globalization;
using Corvel;
using ServerCommon;

/// <summary>What counts in a match. The server scores; this only names it and words its scores.</summary>
public abstract record FishMatchProject(FishMatchProjectType Project_Type, long Score)
{
    /// <param name="score">A weight, in hundredths of a gram.</param>
    public virtual string ScoreDesc(long score) => FishBookModel.GetWeightDesc(score / FishMatchConst.FISH_PROJECT_WEIGHT_SCORE_SCALE, 2);

    /// <summary>
    /// A missing row gives an empty name, not null, so NameWith can call Replace on it.
    /// </summary>
    public virtual string GetProjectName() => FishMatchProjectConfig.Get((int)Project_Type)?.name ?? "";

    /// <summary>
    /// An unknown type of fish passes null to Replace, which then simply removes the placeholder.
    /// </summary>
    protected static string NameWith(string name, int fish_type) => name.Replace("{fish_type}", FishTypeConfig.Get(fish_type)?.name);
}

public sealed record FishMatchProjectTotalNum(long Score) : FishMatchProject(FishMatchProjectType.TOTAL_NUM, Score)
{
    /// <summary>
    /// A count of fish has no scale, so the base's division must not touch it.
    /// </summary>
    public override string ScoreDesc(long score) => NumberText.Of(score);
}

public sealed record FishMatchProjectTotalWeight(long Score) : FishMatchProject(FishMatchProjectType.TOTAL_WEIGHT, Score);

public sealed record FishMatchProjectMaxFishWeight(long Score) : FishMatchProject(FishMatchProjectType.MAX_FISH_WEIGHT, Score);

public sealed record FishMatchProjectMaxFishTypeNum(long Score, int Fish_Type) : FishMatchProject(FishMatchProjectType.MAX_FISH_TYPE_NUM, Score)
{
    public override string ScoreDesc(long score) => NumberText.Of(score);

    public override string GetProjectName() => NameWith(base.GetProjectName(), Fish_Type);
}

public sealed record FishMatchProjectMaxFishTypeWeight(long Score, int Fish_Type) : FishMatchProject(FishMatchProjectType.MAX_FISH_TYPE_WEIGHT, Score)
{
    public override string GetProjectName() => NameWith(base.GetProjectName(), Fish_Type);
}

public static class FishMatchProjectFactory
{
    public static FishMatchProject? Create(int project_id, long score, string param)
    {
        // Text that is no number becomes 0; only the two projects with a Fish_Type use the result.
        var fish_type = int.TryParse(param, CultureInfo.InvariantCulture, out var number) ? number : 0;
        // A missing row makes the whole value null, which falls to the last arm like an unknown
        // type, so callers must expect null.
        return (FishMatchProjectType?)FishMatchProjectConfig.Get(project_id)?.type switch
        {
            FishMatchProjectType.TOTAL_NUM => new FishMatchProjectTotalNum(score),
            FishMatchProjectType.TOTAL_WEIGHT => new FishMatchProjectTotalWeight(score),
            FishMatchProjectType.MAX_FISH_WEIGHT => new FishMatchProjectMaxFishWeight(score),
            FishMatchProjectType.MAX_FISH_TYPE_NUM => new FishMatchProjectMaxFishTypeNum(score, fish_type),
            FishMatchProjectType.MAX_FISH_TYPE_WEIGHT => new FishMatchProjectMaxFishTypeWeight(score, fish_type),
            _ => null,
        };
    }
}
