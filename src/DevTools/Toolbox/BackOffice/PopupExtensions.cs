using System.Text.Json;
using Zarn.LiveOps.Popups;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Converts popups to a more specific type.</summary>
public static class PopupExtensions
{
    /// <summary>The same popup with parsed content.</summary>
    /// <param name="source">The popup.</param>
    /// <param name="serializer">The JSON options; null for those of the game.</param>
    public static Popup<TData> As<TData>(this Popup source, JsonSerializerOptions? serializer = null) => source.Clone<Popup<TData>>(ignoreError: false, serializer);
}
