namespace Zarn.Platform.Attribution;

/// <summary>The library that finds out how a player has found the game. It calls back on the main thread.</summary>
public interface IAttributionLibrary
{
    /// <summary>The service's id for this installation.</summary>
    string GetId();

    void SetIsDebug(bool isDebug);

    /// <summary>Sets the player to whom all further data belongs.</summary>
    void SetCustomerUserId(string playerId);

    /// <param name="applicationId">The app's id, on platforms that have one.</param>
    void InitSdk(string developerKey, string? applicationId, IAttributionCallbacks callbacks);

    /// <summary>Begins to send data. How the player has found the game is reported later.</summary>
    void StartSdk();

    /// <summary>Stops sending data, or continues.</summary>
    void StopSdk(bool isStopped);

    void SendEvent(string name, IReadOnlyDictionary<string, string> values);

    /// <summary>Makes a link with which a player can invite others.</summary>
    void GenerateUserInviteLink(IReadOnlyDictionary<string, string> customData, IInviteLinkCallbacks callbacks);
}

/// <summary>Called with how the game was found, and which link has opened it. The results are JSON objects.</summary>
public interface IAttributionCallbacks
{
    void OnConversionDataSuccess(string conversionData);

    void OnConversionDataFail(string error);

    void OnAppOpenAttribution(string attributionData);

    void OnAppOpenAttributionFailure(string error);
}

/// <summary>Called with the result of a request for an invitation link.</summary>
public interface IInviteLinkCallbacks
{
    void OnInviteLinkGenerated(string link);

    void OnInviteLinkGeneratedFailure(string error);
}
