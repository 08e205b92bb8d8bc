using Zarn.Engine;
using Zarn.Platform.Attribution;

namespace Zarn.DevTools.Toolbox.Attribution;

/// <summary>Creates links with which players invite others. A second request, before the first one is answered, replaces it.</summary>
public sealed class AttributionLinkGenerator(IAttributionLibrary library) : IInviteLinkCallbacks
{
    private Action<string?>? _pending;

    /// <param name="customData">Data that is added to the link.</param>
    /// <param name="generated">Called with the link, or with null when that fails.</param>
    public void GenerateLink(IReadOnlyDictionary<string, string> customData, Action<string?> generated)
    {
        _pending = generated;
        library.GenerateUserInviteLink(customData, this);
    }

    void IInviteLinkCallbacks.OnInviteLinkGenerated(string link) => Answer(link);

    void IInviteLinkCallbacks.OnInviteLinkGeneratedFailure(string error)
    {
        Logger.WarningLocal(LogCategory.Online, "There is no link for an invitation: {0}", error);
        Answer(null);
    }

    private void Answer(string? link)
    {
        Action<string?>? pending = _pending;
        _pending = null;
        pending?.Invoke(link);
    }
}
