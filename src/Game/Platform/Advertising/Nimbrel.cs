namespace Zarn.Platform.Advertising;

/// <summary>The advertising module as the game sees it. Until it has started it refuses everything.</summary>
internal sealed class Nimbrel(MobileAdvertising advertising) : IDisposable
{
    /// <summary>Raised on the main thread with what becomes of the module and its advertisements.</summary>
    public event Action<AdEvent>? Told
    {
        add => advertising.Told += value;
        remove => advertising.Told -= value;
    }

    /// <summary>Starts the module; <see cref="Told"/> says how that went.</summary>
    public Task Initialise() => advertising.Initialise();

    public bool IsInitialised()
    {
        if (!advertising.IsInitialised)
            Logger.ErrorLocal(LogCategory.Ads, "Nimbrel not initialised yet! Call Initialise() first and wait for the callback.");
        return advertising.IsInitialised;
    }

    /// <summary>Fetches an advertisement.</summary>
    public void Load(AdTypeName type, string segment)
    {
        if (IsInitialised())
            Background.Observe(advertising.Load(type, segment));
    }

    public bool IsLoaded(AdTypeName type, string segment) => IsInitialised() && advertising.IsLoaded(type, segment);

    public void Show(AdTypeName type, string segment)
    {
        if (IsInitialised())
            advertising.Show(type, segment);
    }

    public void Destroy(AdTypeName type, string segment)
    {
        if (IsInitialised())
            advertising.Destroy(type, segment);
    }

    /// <summary>Takes a banner out of sight and keeps it.</summary>
    public void HideBannerAd(string segment)
    {
        if (IsInitialised())
            advertising.HideBannerAd(segment);
    }

    /// <summary>What the player has agreed to, as networks read it; empty until the module has started.</summary>
    public string GetTCFString() => IsInitialised() ? MobileAdvertising.GetTCFString() : "";

    /// <summary>The units that came with the game; absent until the module has started.</summary>
    public NimbrelConfig? GetConfig() => IsInitialised() ? advertising.ServerConfig : null;

    /// <summary>The same as a map, of which "customData" counts.</summary>
    public void SetServerParameters(IReadOnlyDictionary<string, string> serverParameters) => SetServerParameters(serverParameters.GetValueOrDefault("customData", ""));

    /// <summary>Sets what the league is told when a reward is earned; empty for what gives none.</summary>
    public void SetServerParameters(string customData) => advertising.CustomData = customData;

    public void ShowAdTestTool()
    {
        if (IsInitialised())
            Background.Observe(advertising.ShowAdTestTool());
    }

    public void Dispose() => advertising.Dispose();
}
