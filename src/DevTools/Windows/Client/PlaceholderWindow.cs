/*
 * Gives debug windows that have a name but draw nothing a common base. A derived window passes its
 * name to the constructor, and GetDebugName returns it.
 */
using Zarn.DevTools.Menu;

namespace Zarn.DevTools.Windows.Client;

/// <summary>A window without content yet.</summary>
internal abstract class PlaceholderWindow(string name) : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => name;

    /// <summary>
    /// Left empty on purpose: a derived window overrides this once it has something to draw.
    /// </summary>
    protected override void ShowDebugUI()
    {
    }
}

internal sealed class ImGuiInfiniteScrollDebug() : PlaceholderWindow("Infinite Scroll Debugger");

internal sealed class ImGuiShopOffersDetailsDebug() : PlaceholderWindow("Shop Offers Details Debug");

internal sealed class ImGuiRewardSequencer() : PlaceholderWindow("Reward Sequencer");

/// <summary>Not in any menu.</summary>
internal sealed class ImGuiFenwoldPopup() : PlaceholderWindow("Fake fenwold popup");
