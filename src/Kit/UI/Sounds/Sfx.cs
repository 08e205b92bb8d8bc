namespace Zarn.UI.Sounds;

/// <summary>The names of all sounds, and the method that plays one: <c>board.PlaySfx(Sfx.LevelUp)</c></summary>
public static class Sfx
{
    // Buttons and other controls, which play these by themselves.
    public const string Click = "click", Go = "go", Back = "back", Tab = "tab", ToggleOn = "toggle_on", ToggleOff = "toggle_off", Scroll = "scroll",
        Popup = "popup", Toast = "toast", Error = "error";

    // Cards and line-ups. "Throw" is for everything that flies for half a second.
    public const string CardFlip = "card_flip", SlotFilled = "slot_filled", Throw = "throw", LineupSaved = "lineup_saved", RuleBroken = "rule_broken",
        LineupWarning = "lineup_warning", LevelUp = "level_up", Recycle = "recycle";

    // Packs.
    public const string PackTear = "pack_tear", CardNext = "card_next", CardsLaid = "cards_laid",
        BuyBronze = "buy_bronze", BuySilver = "buy_silver", BuyGold = "buy_gold", BuyBundle = "buy_bundle";

    // Money that is spent on anything but a pack.
    public const string Spend = "spend";

    // Rewards. "Count" is a loop for numbers that count up for longer than a second.
    public const string Count = "count", Tile = "tile", Claim = "claim", ManagerLevel = "manager_level", Objective = "objective", ClanDeleted = "club_deleted";

    // The live game. Names that end in a number are for moments with one or two of the player's own cards.
    public const string Points = "points", PointsLost = "points_lost", FirstDown = "first_down", Kickoff = "kickoff", FieldGoal = "field_goal",
        RedZone = "red_zone", Touchdown = "touchdown", Touchdown1 = "touchdown_1", Touchdown2 = "touchdown_2",
        BigPlay = "big_play", BigPlay1 = "big_play_1", BigPlay2 = "big_play_2", Interception = "interception", Fumble = "fumble",
        Penalty = "penalty", Timeout = "timeout", Quarter = "quarter", Halftime = "halftime", GameOver = "game_over",
        ModifierOn = "modifier_on", CoachOn = "coach_on", Splash = "splash", Winner = "winner";

    // The stadium.
    public const string LightsOn = "lights_on", TeamChosen = "team_chosen";

    /// <summary>The sounds that must be loaded when the window opens.</summary>
    public static IReadOnlyList<string> First { get; } = [LightsOn, Click, Go, Back, Tab, ToggleOn, ToggleOff, Popup, Toast, Error, Scroll];

    /// <summary>A medal is reached.</summary>
    public static string Medal(ScoreTargetRank rank) => $"medal_{Metal(rank)}";

    /// <summary>Played when a medal lands on the result or the claim.</summary>
    public static string Stamp(ScoreTargetRank rank) => $"stamp_{Metal(rank)}";

    /// <summary>Plays a sound for an element. If the element is destroyed, only loops stop. Null plays nothing.</summary>
    public static void PlaySfx(this Element element, string? sound)
    {
        if (sound is not null)
            Stage.Current.Sounds?.Post(sound, element);
    }

    /// <summary>Stops a sound of the element at once.</summary>
    public static void StopSfx(this Element element, string sound) => Stage.Current.Sounds?.Stop(sound, element);

    private static string Metal(ScoreTargetRank rank) => rank switch
    {
        ScoreTargetRank.Gold => "gold",
        ScoreTargetRank.Silver => "silver",
        _ => "bronze",
    };
}
