using Zarn.DevTools.Host;

namespace Zarn.DevTools.Windows.Online.Events;

/// <summary>A field for the ids of players. Its text is shared by all events.</summary>
internal sealed class ProfileIdsField
{
    private const int LongestText = 360;

    private string _text = "";

    public bool IsBlank => string.IsNullOrWhiteSpace(_text);

    /// <summary>The ids in the text.</summary>
    public IReadOnlyList<Guid> Ids => Read(_text);

    public void Show() => Gui.Field("ProfileIds (comma separated)", ref _text, LongestText);

    internal static IReadOnlyList<Guid> Read(string text) =>
        [.. text.Split(',').Select(static piece => Guid.TryParse(piece, out Guid id) ? id : (Guid?)null).OfType<Guid>()];
}
