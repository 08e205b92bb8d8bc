using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.Online;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Lineup;

/// <summary>The sheet on which the player swaps athletes between field and bench, while the game goes on above it.</summary>
internal sealed class SwapSheet : Sheet
{
    private const float TopAt = 640;

    private readonly Sideline _sideline;
    private readonly IEventManager _events;
    private readonly LineupSwapSelector _swaps;
    private readonly SwapBoard _board;
    private readonly FootButtons _foot;
    private readonly Button _plain, _next;
    private bool _isAsking;

    /// <param name="sideline">The state of the line-up.</param>
    /// <param name="events">Sends the swaps to the league.</param>
    public SwapSheet(Sideline sideline, IEventManager events) : this(sideline, events, new LineupSwapSelector(sideline.Event, sideline.Lineup))
    {
    }

    private SwapSheet(Sideline sideline, IEventManager events, LineupSwapSelector swaps) : this(sideline, events, swaps, new SwapBoard(sideline, swaps))
    {
    }

    private SwapSheet(Sideline sideline, IEventManager events, LineupSwapSelector swaps, SwapBoard board) : base(new SwapBar(swaps), board, shade: false)
    {
        (_sideline, _events, _swaps, _board) = (sideline, events, swaps, board);
        _plain = new Button(Texts.Game_Swap_Confirm, size: ButtonSize.Main) { Press = Confirm };
        _next = new Button(Texts.Game_Swap_Confirm, ButtonKind.Primary, ButtonSize.Main) { Press = Confirm };
        Foot = _foot = new FootButtons(new Button(Texts.Popup_Cancel, size: ButtonSize.Main) { Press = Dismiss }, _plain, _next) { Place = Place.Natural };
        (HighestTop, LowestTop) = (TopAt, TopAt);
        Follow(swaps, _ => ShowButtons());
        Follow(sideline, _ => FollowGames());
    }

    private bool IsReady => _swaps.HasSwaps && _swaps.GetConfirmProblem() is null;

    protected override void Dismiss() => Forget(Leave());

    private void ShowButtons()
    {
        // Only one thing is orange: the hint while an athlete is selected, otherwise the button.
        _next.Active = IsReady && _swaps.SelectedSlot is null;
        (_plain.Active, _plain.Interactable) = (!_next.Active, IsReady);
        if (_swaps.HasSwaps && _swaps.GetConfirmProblem() is { } broken)
            _foot.Notice = broken;
        else
            _foot.Hint = Texts.Game_Swap_ForGood;
    }

    private void FollowGames()
    {
        if (!_sideline.CanSwap)
            Close();
        else if (!_isAsking)
            _swaps.UndoTooLate();
    }

    private async Task Leave()
    {
        if (_isAsking)
            return;
        if (IsReady)
        {
            GenericModalPopup question = new GenericModalPopup(Texts.Cancel_Swap_Popup_Tile, Texts.Cancel_Swap_Popup_Description, Texts.Cancel_Swap_Popup_Action)
                .AddConfirmAction(Texts.Popup_Yes)
                .AddCancelAction(Texts.Popup_No);
            if (!await question.Ask(this))
                return;
        }
        Close();
    }

    private void Confirm() => Forget(AskLeague());

    private async Task AskLeague()
    {
        if (_isAsking)
            return;
        _isAsking = true;
        try
        {
            if (_board.LosesModifier && !await AskAboutModifier())
                return;
            // A game may have ended during the question, and left nothing to confirm.
            _swaps.UndoTooLate();
            if (!IsReady)
                return;
            OnlineAsyncResult<EventLineup> swapped;
            using (Waiting.Show())
                swapped = await _swaps.Confirm(_events);
            if (swapped.End is { } end)
            {
                // The request is still on its way, so the sheet closes and leaves the player to the game.
                Close();
                swapped = await OnItsWay.Show(end);
            }
            if (swapped.Failed && !LineupRefusals.IsRefusal(swapped.Error))
            {
                ErrorPopup.Show(swapped.Error, Texts.Failed_Swap_Title, Texts.Failed_Swap_Popup);
                return;
            }
            if (swapped.IsSuccess)
                this.PlaySfx(Sfx.LineupSaved);
            else
                new Toast(Texts.Failed_Swap_Title, _sideline.Event.HasLiveGame() ? Texts.Sideline_Changed : Texts.Game_GameOver) { IsAlert = true }.Show();
            // After a refusal these swaps are no longer possible, so the sheet closes too.
            Close();
        }
        finally
        {
            _isAsking = false;
            if (IsOpen)
                FollowGames();
        }
    }

    private Task<bool> AskAboutModifier() => new GenericModalPopup(Texts.Modifier_Popup_Title, Texts.Modifier_Popup_Description, Texts.Modifier_Popup_Action)
        .AddConfirmAction(Texts.Modifier_Popup_Confirm)
        .AddCancelAction(Texts.Popup_Cancel)
        .Ask(this);
}
