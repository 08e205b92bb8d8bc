using Zarn.Online;

namespace Zarn.Platform.Consent;

/// <summary>The consent platform, which asks the player separately about each service that receives data about him.</summary>
public sealed class ServiceConsentPlatform(IConsentLibrary library)
{
    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(10);

    private IReadOnlyList<ServiceConsent> _consents = [];
    private Task<EUserAgreementState> _preparation = Task.FromResult(EUserAgreementState.Invalid);

    /// <summary>Raised when the player has answered, and when earlier answers were loaded.</summary>
    public event Action? OnConsentsUpdated;

    public EUserAgreementState State { get; private set; }

    /// <summary>Whether the player has answered on this device.</summary>
    public bool IsAnswered => library.Remembered is not null;

    /// <summary>Whether the player agrees to a service. False until he has been asked.</summary>
    public bool HasConsent(ServiceType type) => _consents.Any(consent => consent.Service == type && consent.Status);

    /// <summary>Finds out whether the player has to be asked. If he has answered before, this ends at once.</summary>
    public Task<EUserAgreementState> Initialize()
    {
        if (library.Remembered is { } answers)
        {
            State = EUserAgreementState.Completed;
            UpdateConsents(answers);
        }
        _preparation = Prepare();
        return IsAnswered ? Task.FromResult(State) : _preparation;
    }

    /// <summary>Waits until the player can be asked. After a failure it tries again.</summary>
    public Task<EUserAgreementState> Load() => State == EUserAgreementState.Faulted && _preparation.IsCompleted ? _preparation = Prepare() : _preparation;

    /// <summary>Withdraws all consent until the player can be asked.</summary>
    public void Withhold() => UpdateConsents([]);

    /// <summary>Asks about all services at once. Ends when the player has answered.</summary>
    public Task<EUserAgreementState> ShowFirstLayer() => Show("First", library.ShowFirstLayer);

    /// <summary>Asks about each service separately. Ends when the player has answered, or closed the sheet without a change.</summary>
    public Task<EUserAgreementState> ShowSecondLayer() => Show("Second", library.ShowSecondLayer);

    /// <summary>Deletes the player's answers.</summary>
    public async Task<EUserAgreementState> Reset()
    {
        try
        {
            Take(await library.ClearUserSession());
            Logger.DebugLocal(LogCategory.UserAgreement, "[Usercentrics] Reset to state: {0}.", State);
        }
        catch (Exception error)
        {
            Logger.ErrorLocal(LogCategory.UserAgreement, "[Usercentrics] Reset failed: {0}", error);
        }
        return State;
    }

    public void Shutdown() => OnConsentsUpdated = null;

    private async Task<EUserAgreementState> Prepare()
    {
        Task<ConsentStatus>? status = null;
        try
        {
            status = library.Initialize();
            Take(await status.WaitAsync(_longestWait, Time.Provider));
        }
        catch (Exception error)
        {
            if (status is not null)
                Patience.Abandon(status);
            Logger.ErrorLocal(LogCategory.UserAgreement, "[Usercentrics] Initialization failed: {0}",
                error is TimeoutException ? $"Usercentrics initialisation timed out. Custom timeout was {_longestWait.TotalSeconds} seconds." : error);
            State = EUserAgreementState.Faulted;
        }
        Logger.DebugLocal(LogCategory.UserAgreement, "[Usercentrics] Initializated to state: {0}.", State);
        return State;
    }

    private async Task<EUserAgreementState> Show(string layer, Func<Task<UserResponse>> show)
    {
        if (await _preparation is EUserAgreementState.Invalid or EUserAgreementState.Faulted)
            return State;
        UserResponse response;
        try
        {
            response = await show();
        }
        catch (Exception error)
        {
            Logger.ErrorLocal(LogCategory.UserAgreement, "[Usercentrics] {0} layer failed: {1}", layer, error);
            return State = EUserAgreementState.Faulted;
        }
        Logger.DebugLocal(LogCategory.UserAgreement, "[Usercentrics] {0} layer dismissed.", layer);
        State = EUserAgreementState.Completed;
        UpdateConsents(response.ServiceConsents);
        return State;
    }

    private void Take(ConsentStatus status)
    {
        State = status.ShouldCollectConsent ? EUserAgreementState.Initialized : EUserAgreementState.Completed;
        UpdateConsents(status.ServiceConsents);
    }

    private void UpdateConsents(IReadOnlyList<ServiceStatus> consents)
    {
        _consents = [.. consents.Select(static one => new ServiceConsent(one.TemplateId, one.Status, ConsentTemplates.ServiceOf(one.TemplateId)))];
        Guard.Raise(OnConsentsUpdated);
    }
}

/// <summary>Whether the player agrees to a service.</summary>
internal readonly record struct ServiceConsent(string TemplateId, bool Status, ServiceType Service);
