using Zarn.LiveOps.Popups;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Converts popups to a more specific type.</summary>
public static class PopupExtensions
{
    public static Popup<TData> As<TData>(this Popup source) => source.Clone<Popup<TData>>(ignoreError: false);
}
