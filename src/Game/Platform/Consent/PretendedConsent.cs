using Zarn.Storage;

namespace Zarn.Platform.Consent;

/// <summary>
/// A pretended consent platform, whose sheets look like those of the privacy module. Without a ruleset in the settings it never answers.
/// </summary>
internal sealed class PretendedConsent(PersistentStorageManager storage, PlatformSettings settings) : IConsentLibrary
{
    /// <summary>The answers have a file of their own, because signing out clears the preferences.</summary>
    private const string FileName = "consents.json";

    private Answers? _answers = storage.LoadJsonFromFile<Answers>(FileName);

    public IReadOnlyList<ServiceStatus>? Remembered => _answers?.Consents;

    private ConsentStatus Status => new(
        ShouldCollectConsent: _answers is null, Remembered ?? [], settings.ConsentRulesetId, BannerRequiredAtLocation: settings.Regulation.Length > 0, settings.Region, RegionCode: "");

    public Task<ConsentStatus> Initialize() =>
        settings.ConsentRulesetId.Length == 0 ? new TaskCompletionSource<ConsentStatus>().Task : Task.FromResult(Status);

    public Task<UserResponse> ShowFirstLayer() => Ask(static question => question.Ask());

    public Task<UserResponse> ShowSecondLayer() => Ask(static question => question.AskAgain());

    public Task<ConsentStatus> ClearUserSession()
    {
        _answers = null;
        PersistentStorageManager.DeleteFile(FileName);
        return Task.FromResult(Status);
    }

    private async Task<UserResponse> Ask(Func<ConsentQuestion, Task<UserInteraction>> ask)
    {
        (string Template, ConsentChoice Choice)[] services =
        [
            About(ServiceType.GameAnalytics, Texts.Consent_Analytics, Texts.Consent_Analytics_Description),
            About(ServiceType.Admob, Texts.Consent_MarketingByPartners, Texts.Consent_MarketingByPartners_Description),
            About(ServiceType.AppsFlyer, Texts.Consent_HowFound, Texts.Consent_HowFound_Description),
        ];
        UserInteraction interaction = await ask(new ConsentQuestion([.. services.Select(static service => service.Choice)]));
        if (interaction != UserInteraction.NoInteraction)
            Keep(new Answers(_answers?.ControllerId ?? $"{Guid.NewGuid()}", [.. services.Select(static service => new ServiceStatus(service.Template, service.Choice.IsOn))]));
        return new UserResponse(interaction, Remembered ?? [], _answers?.ControllerId ?? "");
    }

    private (string, ConsentChoice) About(ServiceType service, TextData name, TextData description)
    {
        string template = ConsentTemplates.IdOf(service);
        return (template, new ConsentChoice(name, description, Remembered?.Any(consent => consent.TemplateId == template && consent.Status) == true));
    }

    private void Keep(Answers answers)
    {
        _answers = answers;
        // If the answers can't be saved, the old ones are deleted too, so that the player is asked again.
        if (!storage.SaveJsonToFile(FileName, answers))
            PersistentStorageManager.DeleteFile(FileName);
    }

    /// <summary>The answers of one player.</summary>
    /// <param name="ControllerId">The platform's id for him.</param>
    private sealed record Answers(string ControllerId, List<ServiceStatus> Consents);
}
