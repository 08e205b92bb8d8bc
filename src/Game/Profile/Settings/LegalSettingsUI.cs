/*
 * Shows links to the legal documents, the privacy choices and a support button, in one of two
 * variants that depend on IsConsentPlatformEnabled. With the platform on, the manage button runs
 * ManageConsent, which loads the platform and then shows its second layer. With it off,
 * MakeChoices puts switches on the page, and each change goes straight to the agreement manager.
 * The constructor picks the variant once, for as long as the page exists.
 */
using Material.Icons;
using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.Platform.Consent;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Profile.Settings;

/// <summary>The legal documents, and the player's choices about their data. Each change applies at once.</summary>
public sealed class LegalSettingsUI : Element
{
    private const float DocumentHeight = 128, LeavesSize = 48, DocumentsGap = 80, TitleGap = 44, DataGap = 54, ChoicesGap = 40, ButtonGap = 16;

    /// <summary>The name of this page in analytics.</summary>
    private const string Source = "Settings_Page";

    private readonly UserAgreementManager _agreement;
    private readonly Button _manage;

    /// <param name="agreement">Knows what the player has agreed to.</param>
    /// <param name="openFaq">Leads to the support desk.</param>
    public LegalSettingsUI(UserAgreementManager agreement, Action openFaq)
    {
        // Must be assigned before Children is built, because MakeChoices reads it there.
        _agreement = agreement;
        // The button is made in both variants and is merely inactive without the platform, so the
        // list of children below needs no case for it.
        _manage = new Button(Texts.Consent_Manage) { Press = () => Forget(ManageConsent()), Active = agreement.IsConsentPlatformEnabled };
        Place = Place.Fill();
        Children =
        [
            new Column
            {
                Place = Place.Top(),
                Children =
                [
                    Document(Texts.Legal_Documentation, MaterialIconKind.FileDocumentOutline, "legal"),
                    Document(Texts.Legal_PrivacyPolicy, MaterialIconKind.ShieldAccount, "privacy"),
                    .. agreement.IsConsentPlatformEnabled ? [] : MakeChoices(),
                    new Column
                    {
                        Padding = new Insets(ListRow.SideMargin, ChoicesGap, ListRow.SideMargin, 0),
                        Gap = ButtonGap,
                        Children = [_manage, new Button(Texts.Legal_QuestionsAndAnswers) { Press = openFaq }],
                    },
                ],
            },
            new FootMark(),
        ];
    }

    /// <summary>
    /// Reports the choices as seen each time the page is enabled, but only in the variant that has
    /// the switches on the page itself.
    /// </summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!_agreement.IsConsentPlatformEnabled)
            _agreement.TellChoicesAreSeen(Source);
    }

    /// <summary>Makes a switch for each of the privacy module's questions.</summary>
    private Element[] MakeChoices()
    {
        TrackingConsentResult allowed = _agreement.GetTrackingConsentResult();
        TrackingConsentData consent = _agreement.GetTrackingConsentData();
        // The switches get the stored answers before Keep is attached, so setting these first
        // values saves nothing.
        SliderToggle analytics = new(allowed.AnalyticsConsent), marketing = new(allowed.MarketingConsent);
        analytics.OnToggle += _ => Keep();
        marketing.OnToggle += _ => Keep();
        // For a child the row can't be changed, and the explanation below is hidden; the switches
        // still show the stored answers.
        ListRow offers = new(Texts.Legal_Marketing, consent.AboutMarketing(Texts.Legal_Marketing_Description)) { Switch = marketing, Interactable = !consent.IsChild };
        offers.LinkPressed += OpenPage;
        LocalizedText explanation = new(Texts.Legal_YourData_Description, TextStyle.Body with { Size = 34, LineSpacing = 1.5f }, Palette.TextDiamond2) { MaxLines = Label.AnyNumber, Active = !consent.IsChild };
        return
        [
            new Column
            {
                Padding = new Insets(ListRow.SideMargin, DocumentsGap, ListRow.SideMargin, DataGap),
                Gap = TitleGap,
                Children =
                [
                    new LocalizedText(Texts.Legal_YourData, TextStyle.Head),
                    explanation,
                ],
            },
            new ListRow(Texts.Consent_Necessary, Texts.Consent_Necessary_Description) { Right = [new LocalizedText(Texts.Consent_AlwaysOn, TextStyle.Label, Palette.TextDiamond3)] },
            // A child sees what applies, but can't change it.
            new ListRow(Texts.Consent_Analytics, Texts.Consent_Analytics_Description) { Switch = analytics, Interactable = !consent.IsChild },
            offers,
        ];

        // Passes both values at each change, since the result holds both answers: if analytics is
        // on and marketing has just been turned off, it sends true and false.
        void Keep() => _agreement.UpdateSettings(new TrackingConsentResult(analytics.IsOn, marketing.IsOn));
    }

    /// <summary>Lets the consent platform ask the player again. If it can't be loaded, all consent counts as withheld.</summary>
    private async Task ManageConsent()
    {
        ServiceConsentPlatform platform = _agreement.ServiceConsentPlatform;
        TrackingEvents.SendConsentPopupDisplayEvent(Source);
        // Locked while the platform loads, so that a second press can't start a second run beside
        // this one.
        _manage.Interactable = false;
        EUserAgreementState state = await platform.Load();
        // The page may have been closed during the load; then the button must not be touched, nor
        // the second layer shown.
        if (!Exists)
            return;
        _manage.Interactable = true;
        // After a failed load the second layer is skipped. Both steps write to the same state, so
        // the test below catches a failure of either one.
        if (state != EUserAgreementState.Faulted)
            state = await platform.ShowSecondLayer();
        if (state == EUserAgreementState.Faulted)
        {
            // Comes before the Exists check, so consent is withheld even if the page was closed
            // while the second layer was open. Only the popup needs the page, as its owner.
            platform.Withhold();
            if (!Exists)
                return;
            // Trying again runs the whole method anew, including the display event and the load.
            new GenericModalPopup(Texts.Consent_YourChoices, Texts.Consent_NotLoaded)
                .AddConfirmAction(Texts.Button_TryAgain, () => Forget(ManageConsent()))
                .AddCancelAction(Texts.Consent_PlayOn)
                .Open(this);
            return;
        }
        // A faulted state has returned above, so Completed is the only outcome expected here.
        Logger.Assert(state == EUserAgreementState.Completed, LogCategory.UserAgreement, "[Usercentrics] Second layer did not complete.");
        TrackingEvents.SendUserCentricsConsentPopupEvent();
    }

    /// <summary>
    /// The page argument is a key such as "legal", which OpenPage turns into an address when the
    /// row is pressed.
    /// </summary>
    private static ListRow Document(TextData name, MaterialIconKind icon, string page) => new(name)
    {
        Height = DocumentHeight,
        Icon = icon,
        Right = [new Icon(MaterialIconKind.OpenInNew, Palette.TextDiamond3, LeavesSize)],
        Press = () => OpenPage(page),
    };

    /// <summary>
    /// Also handles the links in the marketing row, so what LinkPressed delivers must be a key of
    /// the same kind.
    /// </summary>
    private static void OpenPage(string page) => Browser.Open(OnlineSDK.Instance.Urls.Page(page));
}
