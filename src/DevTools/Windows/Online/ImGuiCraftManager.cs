using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Store.Crafting;

namespace Zarn.DevTools.Windows.Online;

/// <summary>What cards turn into, and what their levels cost.</summary>
internal sealed class ImGuiCraftManager : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "CraftManager";

    protected override void ShowDebugUI()
    {
        CraftManager craft = World.Store.Crafting;
        if (Gui.Header("Dust Config"))
            DisplayDustConfig(craft.DustConfig);
        Gui.Separator();
        if (Gui.Header("Levelup Config"))
            DisplayLevelingConfig(craft.LevelupConfig);
    }

    private static void DisplayDustConfig(DustConfig? config)
    {
        if (config is null)
        {
            Gui.Text("Dust config not initialized");
            return;
        }
        Gui.Text($"Id: {config.Id}");
        using Scope id = Gui.Id(nameof(DustConfig));
        DisplayDustInfos("Common", config.Dusting.Common);
        DisplayDustInfos("Premium", config.Dusting.Premium);
        DisplayDustInfos("Legendary", config.Dusting.Legendary);
        DisplayDustInfos("Unique", config.Dusting.Unique);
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
        DisplayLevelupInfos("Common", config.LevelUp.Common);
        DisplayLevelupInfos("Premium", config.LevelUp.Premium);
        DisplayLevelupInfos("Legendary", config.LevelUp.Legendary);
    }

    private static void DisplayDustInfos(string rarity, List<DustInfo> infos)
    {
        if (!Gui.Header(rarity))
            return;
        using Scope indent = Gui.Indent();
        foreach (DustInfo info in infos)
        {
            Gui.Text($"Card Level: {info.CardLevel}");
            Gui.Text($"Dust Value: {info.DustValue}");
            Gui.Separator();
        }
    }

    private static void DisplayLevelupInfos(string rarity, List<LevelInfo> infos)
    {
        if (!Gui.Header(rarity))
            return;
        using Scope indent = Gui.Indent();
        foreach (LevelInfo info in infos)
        {
            Gui.Text($"Card Level: {info.CardLevel}");
            Gui.Text($"Next Level Value: {info.NextLevelValue}");
            Gui.Separator();
        }
    }
}
