using Zarn.LiveOps.Popups;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Reads popups of any kind as one of a certain kind.</summary>
public static class PopupExtensions
{
    public static Popup<TData> As<TData>(this Popup source) => source.Clone<Popup<TData>>(ignoreError: false);
}
