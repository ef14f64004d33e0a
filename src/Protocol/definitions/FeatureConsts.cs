namespace ServerCommon;

public static class GuildConst
{
    public const int GUILD_APPLY_AND_RECOMMEND_SPREAD_CD = 86400;
    public const int GUILD_LEAVE_CD = 43200;
    public const int CREATE_GUILDE_CONSUME = 500;
    public const int GUILD_OLDMAN_NUM = 6;
    public const int GUILD_SECOND_MAN_NUM = 3;
    public const int GUILD_RECOMMEND_SPREAD_CONSUME = 200;
    public const int GUILD_ANNOUNCE_LENGTH = 160;
    public const int GUILD_NAME_LENGTH = 14;
    public const int GUILD_RENAME_CONSUME = 200;
    public const int GUILD_ACCELERATE_MAX_HELP_MAN = 10;
    public const int GUILD_WEEK_MAX_TASK_NUM = 10;
    public const int GUILD_POSSESS_TASK_NUM = 5;
    public const int GUILD_DAY_BUY_TASK_MAX_NUM = 10;
    public const int GUILD_DAY_BUY_TASK_REWARD_TIMES_CONSUME = 50;
    public const int GUILD_DAY_REFRESH_TASK_CONSUME = 50;
    public const int GUILD_REFRESH_SHOP_CONSUME = 50;
    public const int GUILD_SHOP_REFRESH_COUNT = 11;
    public const int GUILD_CHAT_LENGTH_LIMIT = 240;
}

public static class FishMatchConst
{
    public const int FISH_MATCH_DURATIOM = 43200;
    public const int FISH_MATCH_RANK_LIMIT = 100;
    public const float FISH_PROJECT_WEIGHT_SCORE_SCALE = 100f;
    public const float FISH_MATCH_RANK_MAX_NUM = 100f;
    public const int FISH_MATCH_RANK_CALC_TIME = 1800;
}

public static class FishConst
{
    public const int FISH_REFRESH_WEATHER_COST = 50;
    public const int FISH_TANK_HANGUP_MAX_MINUTES = 720;
    public const int FISH_WEATHER_ADD_SCALE = 10000;
    public const int FISH_TANK_HANGUP_REWARD_SCALE = 1000;
    /// <summary>Seconds after a claim in which the aquarium pays nothing.</summary>
    public const int FISH_TANK_HANGUP_REST = 300;

    /// <summary>The seconds of a step of lore, rounded up.</summary>
    /// <param name="speed_up">In ten-thousandths.</param>
    public static int LearningTime(int seconds, int speed_up) => (int)decimal.Ceiling(seconds / (1 + speed_up / (decimal)GameConst.PROPERTY_SCALE));

    /// <summary>What a fish brings.</summary>
    /// <param name="shells">For its kind.</param>
    /// <param name="percent">Where its weight lies in the range of its kind.</param>
    /// <param name="lore">In ten-thousandths.</param>
    public static int SalePrice(int shells, float percent, int lore) => (int)(shells * (0.5 + percent) * (1 + lore / (double)GameConst.PROPERTY_SCALE));
}

public static class PartnerAdventureConst
{
    public const int MONSTER_COUNT = 3;
    public const int MONSTER_REFRESH_CONSUME = 50;
    public const int PARTNER_STAR_SCORE = 5;
    public const int PARTNER_ADVENTURE_GET_TOKEN_TIME = 7200;
}

public static class FishTankConst
{
    public const int ADVERTISE_ACCELERATE_COOL_DOWN = 7200;

    /// <summary>What an aquarium of this level brings when it is set back to the first.</summary>
    public static int SpeedUpsForLevels(int level) => 10 * level + 5;
}

public static class FishTaskConst
{
    public const int FishTaskRewardNum = 3;
}

public static class CommonSummonActivityConst
{
    public const int RELIC_WISH_SUMMON_PROTECT_COUNT = 300;
}
