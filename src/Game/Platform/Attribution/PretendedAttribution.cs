using System.Globalization;
using System.Text.Json;
using Zarn.Storage;

namespace Zarn.Platform.Attribution;

/// <summary>
/// An attribution service that nobody runs: what it is told stands in a file on the device, where the player can read it. There are no
/// adverts for the game, so everybody has found it by themselves.
/// </summary>
internal sealed class PretendedAttribution : IAttributionLibrary
{
    internal const string FileName = "attribution.log";

    /// <summary>More than a start finds there is nobody's business any more.</summary>
    private const int MostLines = 500;

    private const string FoundByThemselves = """{"af_status":"Organic"}""";

    private static readonly TimeSpan _findingOutTakes = TimeSpan.FromSeconds(1);

    /// <summary>What it has heard before it may tell anybody.</summary>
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
        // It is the last word, or the first one again.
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

    /// <summary>Whoever deletes his account leaves nothing here either, and nothing more is told of him.</summary>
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
