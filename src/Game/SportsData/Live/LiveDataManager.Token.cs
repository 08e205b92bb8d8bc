using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.SportsData.Live;

// Connecting: the channel's address, and the token that identifies the player.
public sealed partial class LiveDataManager
{
    private static readonly GrowingPause _pauseAfterRefusal = new(TimeSpan.FromSeconds(2), TimeSpan.FromMinutes(1));

    private static readonly OnlineCall _fetchToken = new(FeatureCode.LiveData, FeatureLiveDataCode.JwtAuthServiceError, LogCategory.LiveData)
    {
        FailureLevel = LogLevel.Critical,
    };

    // Never written to the disk, because it lets anybody listen in the player's name.
    private string? _token;

    // Tokens refused since the last one that was accepted.
    private int _refusals;
    private bool _isGettingIn;
    private TaskCompletionSource _hurry = new();

    private void GetIn(bool withNewToken)
    {
        if (withNewToken)
            _token = null;
        if (!_isGettingIn)
            Background.Observe(GetIn(_ended.Token));
    }

    /// <summary>Tries again at once instead of after the pause, because the reason for the failures may be over.</summary>
    private void GetInNow()
    {
        _hurry.TrySetResult();
        GetIn(withNewToken: false);
    }

    // Gets a token, for as long as it takes, and connects with it or hands it to the connection.
    private async Task GetIn(CancellationToken ended)
    {
        _isGettingIn = true;
        try
        {
            for (int failures = Math.Max(_refusals - 1, 0); ; failures++)
            {
                if (failures > 0)
                {
                    await Task.WhenAny(Task.Delay(_pauseAfterRefusal.After(failures), Time.Provider, ended), _hurry.Task);
                    _hurry = new TaskCompletionSource();
                }
                _token ??= await FetchToken(ended);
                // The player may have signed out meanwhile, and then nothing would end the connection.
                ended.ThrowIfCancellationRequested();
                if (_token is not null && Settings() is { } settings)
                {
                    _client.Connect(settings, _token);
                    return;
                }
                // No plays come until then, and without a notice a running game would look as if it hadn't begun.
                ShowReconnecting(true);
            }
        }
        finally
        {
            _isGettingIn = false;
        }
    }

    private async Task<string?> FetchToken(CancellationToken ended)
    {
        ZarnHttpRequest request = ZarnHttpRequest.Get($"{_online.Urls.Service(1, "authjwt")}/jwt");
        return (await _online.Send<ZarnTicket>(request, _fetchToken, ended)).Result?.Jwt;
    }

    private MessagingSettings? Settings()
    {
        ParametersGroupInfo? group = _parameters.GetSpaceParameters(SpaceParameterGroupName.MigdataConfig);
        if (!Uri.TryCreate(group?.Text("url"), UriKind.Absolute, out Uri? url))
        {
            Logger.ErrorAll(LogCategory.LiveData, "The league doesn't say where its live channel is");
            return null;
        }
        MessagingSettings settings = new(url);
        TimeSpan interval = group!.Get<int?>("reconnectInterval") is { } seconds ? TimeSpan.FromSeconds(seconds) : settings.ReconnectInterval;
        return settings with
        {
            ReconnectInterval = interval,
            ReconnectFirstDelay = group.Get<int?>("reconnectFirstDelay") is { } delay ? TimeSpan.FromSeconds(delay) : interval,
            ReconnectMaxRetries = group.Get<int?>("reconnectMaxRetries") ?? settings.ReconnectMaxRetries,
        };
    }

    private sealed record ZarnTicket
    {
        public string Jwt { get; init; } = "";
    }
}
