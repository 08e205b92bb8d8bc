namespace Zarn.Platform.Attribution;

/// <summary>The library that finds out how a player has come to the game. It reports on the main thread.</summary>
public interface IAttributionLibrary
{
    /// <summary>What the service calls this installation.</summary>
    string GetId();

    void SetIsDebug(bool isDebug);

    /// <summary>Ties what follows to a player.</summary>
    void SetCustomerUserId(string playerId);

    /// <param name="applicationId">Only some platforms have one.</param>
    void InitSdk(string developerKey, string? applicationId, IAttributionCallbacks callbacks);

    /// <summary>Begins to tell the service. How the game was found is reported some time later.</summary>
    void StartSdk();

    /// <summary>Lets nothing out any more, or goes on.</summary>
    void StopSdk(bool isStopped);

    void SendEvent(string name, IReadOnlyDictionary<string, string> values);

    /// <summary>A link with which a player invites others.</summary>
    void GenerateUserInviteLink(IReadOnlyDictionary<string, string> customData, IInviteLinkCallbacks callbacks);
}

/// <summary>How the game was found, and which link has opened it. What succeeds brings a JSON object.</summary>
public interface IAttributionCallbacks
{
    void OnConversionDataSuccess(string conversionData);

    void OnConversionDataFail(string error);

    void OnAppOpenAttribution(string attributionData);

    void OnAppOpenAttributionFailure(string error);
}

/// <summary>What becomes of a link that was asked for.</summary>
public interface IInviteLinkCallbacks
{
    void OnInviteLinkGenerated(string link);

    void OnInviteLinkGeneratedFailure(string error);
}
