namespace Zarn.Platform.Advertising;

/// <summary>The advertising module as the game uses it. Until it has started, all calls are refused.</summary>
internal sealed class Nimbrel(MobileAdvertising advertising) : IDisposable
{
    /// <summary>Raised on the main thread with the events of the module and its advertisements.</summary>
    public event Action<AdEvent>? Told
    {
        add => advertising.Told += value;
        remove => advertising.Told -= value;
    }

    /// <summary>Starts the module; <see cref="Told"/> reports the result.</summary>
    public Task Initialise() => advertising.Initialise();

    public bool IsInitialised()
    {
        if (!advertising.IsInitialised)
            Logger.ErrorLocal(LogCategory.Ads, "Nimbrel not initialised yet! Call Initialise() first and wait for the callback.");
        return advertising.IsInitialised;
    }

    /// <summary>Loads an advertisement.</summary>
    public void Load(AdTypeName type, string segment)
    {
        if (IsInitialised())
            Background.Observe(advertising.Load(type, segment));
    }

    /// <summary>Loads one that stands among other things, with the given shape.</summary>
    public void LoadImmersiveAd(string segment, int aspectRatioWidth, int aspectRatioHeight)
    {
        if (IsInitialised())
            Background.Observe(advertising.Load(AdTypeName.Immersive, segment, (float)aspectRatioWidth / aspectRatioHeight));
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

    /// <summary>Hides a banner, but keeps it.</summary>
    public void HideBannerAd(string segment)
    {
        if (IsInitialised())
            advertising.HideBannerAd(segment);
    }

    /// <summary>The player's consent in the form that networks read; empty until the module has started.</summary>
    public string GetTCFString() => IsInitialised() ? advertising.GetTCFString() : "";

    /// <summary>The configuration that is part of the build; null until the module has started.</summary>
    public NimbrelConfig? GetConfig() => IsInitialised() ? advertising.ServerConfig : null;

    /// <summary>Sets the same value from a dictionary, in which only "customData" is read.</summary>
    public void SetServerParameters(IReadOnlyDictionary<string, string> serverParameters) => SetServerParameters(serverParameters.GetValueOrDefault("customData", ""));

    /// <summary>Sets what the network passes on to the league with a reward; empty if there is none from there.</summary>
    public void SetServerParameters(string customData) => advertising.CustomData = customData;

    /// <summary>Takes that back, so that the league isn't asked for the next reward.</summary>
    public void ClearServerParameters() => SetServerParameters("");

    /// <summary>Changes the id that a network confirms with a reward.</summary>
    /// <exception cref="NotSupportedException">The present module can't do that.</exception>
    public void SetDynamicUserId(string userId) => advertising.SetDynamicUserId(userId);

    public void ShowAdTestTool()
    {
        if (IsInitialised())
            Background.Observe(advertising.ShowAdTestTool());
    }

    public void Dispose() => advertising.Dispose();
}
