/*
 * Shows the two crafting tables, dust and level-up, each under its own header. ShowDebugUI hands
 * the current value, which may be null, to the method for that table. This prints a notice or
 * passes the list of each rarity to DisplayLevels, which calls back DisplayDustInfo or
 * DisplayLevelupInfo for each level.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Store.Crafting;

namespace Zarn.DevTools.Windows.Online;

/// <summary>What recycling a card gives, and what raising its level costs.</summary>
internal sealed class ImGuiCraftManager : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "CraftManager";

    protected override void ShowDebugUI()
    {
        CraftManager craft = World.Store.Crafting;
        if (Gui.Header("Dust Config"))
            DisplayDustConfig(craft.DustConfig.Value);
        Gui.Separator();
        if (Gui.Header("Levelup Config"))
            DisplayLevelingConfig(craft.LevelupConfig.Value);
    }

    private static void DisplayDustConfig(DustConfig? config)
    {
        // Without a configuration there are no lists to read, so the notice replaces the whole
        // section.
        if (config is null)
        {
            Gui.Text("Dust config not initialized");
            return;
        }
        Gui.Text($"Id: {config.Id}");
        using Scope id = Gui.Id(nameof(DustConfig));
        // Both tables use the headers Common, Premium and Legendary. The id scope opened above
        // keeps a dust header from sharing its open state with the level-up header of the same
        // name.
        DisplayLevels("Common", config.Dusting.Common, DisplayDustInfo);
        DisplayLevels("Premium", config.Dusting.Premium, DisplayDustInfo);
        DisplayLevels("Legendary", config.Dusting.Legendary, DisplayDustInfo);
        DisplayLevels("Unique", config.Dusting.Unique, DisplayDustInfo);
    }

    private static void DisplayLevelingConfig(LevelupConfig? config)
    {
        if (config is null)
        {
            Gui.Text("Levelup config not initialized");
            return;
        }
        Gui.Text($"Id: {config.Id}");
        using Scope id = Gui.Id(nameof(LevelupConfig));
        DisplayLevels("Common", config.LevelUp.Common, DisplayLevelupInfo);
        DisplayLevels("Premium", config.LevelUp.Premium, DisplayLevelupInfo);
        DisplayLevels("Legendary", config.LevelUp.Legendary, DisplayLevelupInfo);
    }

    /// <summary>
    /// The row type is left open so that both tables share the header and the layout; display
    /// writes the fields of one row.
    /// </summary>
    private static void DisplayLevels<T>(string rarity, List<T> levels, Action<T> display)
    {
        if (!Gui.Header(rarity))
            return;
        using Scope indent = Gui.Indent();
        foreach (T level in levels)
        {
            display(level);
            Gui.Separator();
        }
    }

    private static void DisplayDustInfo(DustInfo info)
    {
        Gui.Text($"Card Level: {info.CardLevel}");
        Gui.Text($"Dust Value: {info.DustValue}");
    }

    private static void DisplayLevelupInfo(LevelInfo info)
    {
        Gui.Text($"Card Level: {info.CardLevel}");
        Gui.Text($"Next Level Value: {info.NextLevelValue}");
    }
}
