using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Rewards without an event, which are taken by themselves a second after the banner has come down.</summary>
public sealed class RewardsOnlyClaimNotification : Page
{
    private static readonly TimeSpan _beforeClaim = TimeSpan.FromSeconds(1);

    private readonly RoofStage _stage;

    /// <param name="claim">What its button does.</param>
    public RewardsOnlyClaimNotification(Action claim)
    {
        _stage = new RoofStage(new RoofBanner(null, $"{Texts.Claim_WellPlayed}", "", ""));
        bool isClaimed = false;
        ClaimButton = new Button(Texts.Button_Claim, ButtonKind.Primary, ButtonSize.Main)
        {
            Press = () =>
            {
                if (!isClaimed)
                    claim();
                isClaimed = true;
            },
        };
        Children = [new NightLook { Children = [_stage, new FootButtons(ClaimButton)] }];
    }

    public Button ClaimButton { get; }

    public override bool IsScene => true;

    protected override void OnStarted()
    {
        base.OnStarted();
        _stage.Open(static () => { });
        After(_beforeClaim, () => ClaimButton.Press?.Invoke());
    }
}

/// <summary>The name of a week over a button.</summary>
public sealed class RewardNotification : Column
{
    private readonly LocalizedText _weekName = new(TextStyle.Title);

    public RewardNotification(Button button)
    {
        Button = button;
        Gap = 24;
        Children = [_weekName, button];
    }

    public Button Button { get; }

    public void SetNotificationTexts(TextData weekName) => _weekName.TextData = weekName;
}
