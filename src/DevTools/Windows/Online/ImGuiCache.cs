using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online.Requests;
using Zarn.Storage;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Deletes saved answers of the league, and other data on the device.</summary>
internal sealed class ImGuiCache : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Cache";

    protected override void ShowDebugUI()
    {
        CacheManager cache = World.Basics.Cache;
        if (Gui.Button("Delete all caches"))
            cache.RevokeAllCache();
        if (Gui.Header("Caches"))
        {
            using Scope indent = Gui.Indent();
            foreach (ECacheName name in Enum.GetValues<ECacheName>())
                if (Gui.Header($"{name}"))
                    using (Gui.Id($"{name}"))
                        if (Gui.Button("Delete"))
                            Delete(cache, name);
        }
        // The users of this device aren't deleted, because guests would lose their profiles.
        if (Gui.Header("Player Prefs") && Gui.Button("Erase All Player Prefs"))
            LiteLocalStorageManager.Clear();
    }

    private static void Delete(CacheManager cache, ECacheName name)
    {
        foreach (ECacheType type in Enum.GetValues<ECacheType>())
            cache.RevokeCache(new OnlineCache(name) { Type = type });
    }
}
