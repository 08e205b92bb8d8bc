/*
 * Shows the event configuration as nested collapsible headers. Each pass takes the current
 * EventConfig from World and hands its modifiers to DisplayModifier and its leaderboard rewards,
 * one header per Id, to DisplayLeaderboardRewards. Nothing is kept between passes, so a replaced
 * configuration shows on the next one.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events.Configuration;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The rules that all events share: the modifiers for adrenaline, and the prizes for ranks.</summary>
internal sealed class ImGuiConfigManager : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "ConfigManager";

    protected override void ShowDebugUI()
    {
        EventConfig config = World.Events.Config.Config.Value;
        if (Gui.Header("Free Modifiers Config"))
            using (Gui.Indent())
                foreach (ModifierConfig modifier in config.FreeModifiers.Modifiers)
                    DisplayModifier(modifier);
        if (Gui.Header("Leaderboard Rewards Config"))
            using (Gui.Indent())
                foreach (LeaderboardRewardConfig rewards in config.LeaderboardRewards)
                    if (Gui.Header($"{rewards.Id}"))
                        DisplayLeaderboardRewards(rewards);
    }

    /// <summary>
    /// Ends with a separator, since modifiers have no header of their own to set them apart in the
    /// list.
    /// </summary>
    private static void DisplayModifier(ModifierConfig modifier)
    {
        Gui.Text($"Id : {modifier.Id}");
        Gui.Text($"GroupId : {modifier.GroupId}");
        Gui.Text($"Name : {modifier.Name}");
        Gui.Text($"Cost : {modifier.Cost}");
        Gui.Text($"Time : {modifier.Time}");
        Gui.Text("Abilities :");
        using (Gui.Indent())
        {
            foreach (Ability ability in modifier.Abilities)
            {
                Gui.Text($"Name : {ability.Name}");
                Gui.Text($"Operation : {ability.Operation}");
                Gui.Text($"Value : {ability.Value}");
            }
        }
        Gui.Separator();
    }

    private static void DisplayLeaderboardRewards(LeaderboardRewardConfig rewards)
    {
        Gui.Text($"Id : {rewards.Id}");
        Gui.Text($"Type : {rewards.TypeStr}");
        Gui.Text($"Rarity : {rewards.RarityStr}");
        Gui.Text("Rankings :");
        using Scope indent = Gui.Indent();
        // Each entry covers a span of ranks: one with RankStart 4 and RankEnd 10 shows both
        // numbers, then a header for the prizes of that span.
        foreach (LeaderboardRewardRankingConfig places in rewards.Ranking)
        {
            Gui.Text($"Start : {places.RankStart}");
            Gui.Text($"End : {places.RankEnd}");
            // The text after ### is the header's identity and isn't drawn. All spans show the same
            // word, so the leaderboard's Id and the ranks, as in "_4_10", keep them from opening
            // and closing together.
            if (!Gui.Header($"Rewards###{rewards.Id}_{places.RankStart}_{places.RankEnd}"))
                continue;
            using Scope inner = Gui.Indent();
            foreach (SecondaryStoreItem reward in places.Rewards)
            {
                Gui.Text($"ItemId : {reward.ItemId}");
                Gui.Text($"Quantity : {reward.Quantity}");
            }
        }
    }
}
