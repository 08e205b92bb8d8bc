using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.UI;

/// <summary>When a popup may open by itself over the main menu.</summary>
public sealed class PromptsTests : IDisposable
{
    private static readonly DateTime _now = new(2026, 10, 18, 17, 0, 0, DateTimeKind.Utc);

    private readonly Player _player = new();
    private readonly Element _menu = new() { Place = Place.Fill() };
    private readonly Prompts _prompts;
    private DateTime? _kickoff;

    public PromptsTests()
    {
        _prompts = new Prompts(() => _kickoff);
        _menu.Add(_prompts);
        _player.Show(_menu);
        TimeUtils.ServerTime = () => _now + Time.Real;
    }

    private string[] Seen => [.. _player.Stage.Root.FindAll<GenericModalPopup>().SelectMany(static popup => popup.FindAll<LocalizedText>()).Select(static text => $"{text.TextData}").Take(1)];

    [Fact]
    public void Prompts_wait_for_the_uncovered_menu_and_open_one_after_the_other()
    {
        Task page = Pages.Open(new Somewhere());
        Offer("Gift");
        _prompts.WhenFree(static _ => { });
        Offer("Starter pack");
        Offer("Review");
        _player.Wait(10);
        Assert.Empty(Seen);

        _player.Stage.Root.Find<Somewhere>()!.Close();
        _player.Wait(1);
        Assert.True(page.IsCompleted);
        Assert.Empty(Seen);
        foreach (string expected in (string[])["Gift", "Starter pack", "Review"])
        {
            _player.Wait(2);
            Assert.Equal([expected], Seen);
            _player.Wait(5);
            Assert.Equal([expected], Seen);
            _player.Stage.Root.Find<GenericModalPopup>()!.Close();
        }
        _player.Wait(3);
        Assert.Empty(Seen);
    }

    [Fact]
    public void A_prompt_that_is_put_off_gets_another_turn()
    {
        int turns = 0;
        PutOff(_menu);
        _player.Wait(4);
        Assert.InRange(turns, 2, 5);

        void PutOff(Element menu)
        {
            turns++;
            _prompts.WhenFree(PutOff);
        }
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(1.9, false)]
    [InlineData(-0.5, true)]
    public void No_prompt_opens_around_a_kick_off(double minutesAhead, bool comes)
    {
        _kickoff = TimeUtils.ServerTime().AddMinutes(minutesAhead);
        Offer("Gift");
        _player.Wait(3);
        Assert.Equal(comes, Seen.Length > 0);
        if (comes)
            return;

        // The game has begun, or the player has withdrawn the line-up.
        _kickoff = null;
        _player.Wait(10);
        Assert.Empty(Seen);
        _player.Wait(10);
        Assert.Equal(["Gift"], Seen);
    }

    /// <summary>The player was about to press something else when it opened.</summary>
    [Fact]
    public void A_prompt_hears_no_press_and_no_key_before_it_can_be_read()
    {
        List<string> answers = [];
        _prompts.WhenFree(menu => new GenericModalPopup(TextData.Literal("Gift"))
            .AddConfirmAction(Texts.Popup_Ok, () => answers.Add("claims"))
            .AddCancelAction(Texts.Button_Later, () => answers.Add("puts it off"))
            .Open(menu));
        while (Seen.Length == 0)
            _player.Wait(0.02);
        for (int i = 0; i < 5; i++)
        {
            Button[] buttons = [.. _player.Stage.Root.FindAll<Button>()];
            _player.Press(buttons[i % 2].CanvasArea.Centre, then: 0.02);
            _player.Press(new(20, 20), then: 0.02);
            _player.Escape();
            _player.Enter();
        }
        Assert.Empty(answers);

        // What is pressed beside it is never an answer.
        _player.Wait(1);
        _player.Press(new(20, 20), then: 1);
        Assert.Empty(answers);
        _player.Escape();
        Assert.Equal(["puts it off"], answers);
    }

    public void Dispose() => _player.Dispose();

    private void Offer(string title) => _prompts.WhenFree(menu => new GenericModalPopup(TextData.Literal(title)).AddConfirmAction(Texts.Popup_Ok).Open(menu));

    private sealed class Somewhere : Page;
}
