using System.Globalization;
using System.Text.Json;
using Zarn.Storage;

namespace Zarn.Platform.Attribution;

/// <summary>
/// A pretended attribution service: it writes all data into a file on the device, where the player can read it. There are no advertisements for
/// the game, so every player counts as having found it without one.
/// </summary>
internal sealed class PretendedAttribution : IAttributionLibrary
{
    internal const string FileName = "attribution.log";

    /// <summary>At each start the file is cut to this many lines.</summary>
    private const int MostLines = 500;

    private const string FoundByThemselves = """{"af_status":"Organic"}""";

    private static readonly TimeSpan _findingOutTakes = TimeSpan.FromSeconds(1);

    /// <summary>Data from before the start, which isn't written until the service may start.</summary>
    private readonly List<string> _held = [];

    private IAttributionCallbacks? _callbacks;
    private bool _isStarted, _isStopped;

    private bool IsTelling => _isStarted && !_isStopped;

    public string GetId() => DeviceId.Get();

    public void SetIsDebug(bool isDebug) => Tell("setIsDebug", isDebug);

    public void SetCustomerUserId(string playerId) => Tell("setCustomerUserId", playerId);

    public void InitSdk(string developerKey, string? applicationId, IAttributionCallbacks callbacks)
    {
        _callbacks = callbacks;
        Tell("initSDK");
    }

    public void StartSdk()
    {
        _isStarted = true;
        Write(Shorten);
        Tell("startSDK");
        Background.Observe(FindOut());

        async Task FindOut()
        {
            await Task.Delay(_findingOutTakes, Time.Provider);
            if (IsTelling)
                _callbacks?.OnConversionDataSuccess(FoundByThemselves);
        }
    }

    public void StopSdk(bool isStopped)
    {
        if (isStopped == _isStopped)
            return;
        // Writes this call even while stopped, so that the file shows when sending has stopped and continued.
        _isStopped = false;
        Tell("stopSDK", isStopped);
        _isStopped = isStopped;
    }

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values)
    {
        if (IsTelling)
            Tell("sendEvent", name, values);
    }

    public void GenerateUserInviteLink(IReadOnlyDictionary<string, string> customData, IInviteLinkCallbacks callbacks)
    {
        if (!IsTelling)
        {
            callbacks.OnInviteLinkGeneratedFailure("The player hasn't agreed.");
            return;
        }
        Tell("generateUserInviteLink", customData);
        callbacks.OnInviteLinkGenerated($"zarn://invite?{string.Join('&', customData.Select(static one => $"{Uri.EscapeDataString(one.Key)}={Uri.EscapeDataString(one.Value)}"))}");
    }

    /// <summary>Deletes the file and stops, because the player was deleted.</summary>
    public void Forget()
    {
        _isStopped = true;
        _held.Clear();
        Write(File.Delete);
    }

    private void Tell(string call, params ReadOnlySpan<object> told)
    {
        string line = string.Create(CultureInfo.InvariantCulture, $"{Time.UtcNow:u} {call}");
        foreach (object one in told)
            line += $" {JsonSerializer.Serialize(one)}";
        _held.Add(line);
        if (!IsTelling)
            return;
        Write(file => File.AppendAllLines(file, _held));
        _held.Clear();
    }

    private static void Shorten(string file)
    {
        if (File.Exists(file) && File.ReadAllLines(file) is { Length: > MostLines } told)
            File.WriteAllLines(file, told[^(MostLines / 2)..]);
    }

    private static void Write(Action<string> change)
    {
        try
        {
            change(PersistentStorageManager.GetPersistentPath(FileName));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.WarningLocal(LogCategory.Online, "Attribution wasn't told: {0}", error.Message);
        }
    }
}
