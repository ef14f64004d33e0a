/// <summary>Where the player stood before his last fight, and after it.</summary>
public sealed class HeroboardRecentFight
{
    public int Section, Before_Section, Score, Before_Score, Rank, Before_Rank;

    public void Init(int score, int section, int rank) => (Before_Score, Before_Section, Before_Rank) = (Score, Section, Rank) = (score, section, rank);

    public void Record(int score, int section, int rank)
    {
        (Before_Score, Before_Section, Before_Rank) = (Score, Section, Rank);
        (Score, Section, Rank) = (score, section, rank);
    }
}
