using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using LocalServers.Game;

namespace LocalServers.Performers;

/// <summary>One performer reads letters and answers them. The last one comes from the town's post, if somebody has written: its writer gets a piece of furniture.</summary>
sealed class LetterHost : GameHost
{
    const int ReadBars = 4,
        GiftBars = 2;

    /// <summary>A viewer's letter is read in this many parts. The other numbers are the bars for each part, and its most characters.</summary>
    const int Breaths = 3,
        BreathBars = 3,
        LongestBreath = 44;

    /// <summary>Beside the reader, where the camera "present" looks.</summary>
    static readonly Vector3 PresentPlace = new(.8f, 0, -.35f);

    /// <summary>The photo that the letters are about stands behind that.</summary>
    static readonly Vector3 PhotoPlace = new(.45f, 0, -.9f);
    const int PhotoInterval = 1000;

    /// <summary>So many grounds and signs are there for the card that tells of the gift.</summary>
    const int CardLooks = 4;

    readonly LetterSettingThemeType theme;
    readonly Postcard[] cards;
    readonly int giftIndex;

    sealed record Postcard(string Theme, string Picture, string User, string Text, string Answer);

    public LetterHost(GamePlan plan, LetterSettingThemeType theme)
        : base(plan with { Cast = [ReaderOf(plan, theme)] })
    {
        this.theme = theme;
        Tables.CsvRow[] written = [.. LettersTo(Reader, plan, theme)];
        plan.Lot(2).Shuffle(written);
        cards =
        [
            .. written
                .Take(plan.Rounds)
                .Select(row => new Postcard(
                    row["Theme"],
                    row["ImageURL"],
                    row["User"],
                    row["LetterMain"],
                    row["answer"]
                )),
        ];
        unsigned = new Letter
        {
            UserName = "だれか",
            Message = plan
                .Texts.Choose(
                    $"{Type}",
                    theme == LetterSettingThemeType.Image ? "Caption" : "Unsigned",
                    Reader,
                    plan.Lot(1)
                )
                .Text,
        };
        // What has no price is nobody's to give: the robot stands there.
        Tables.CsvRow[] furniture = [.. plan.Texts.Table("furniture").Rows.Where(row => row["price"] != "")];
        giftIndex = Array.IndexOf(furniture, plan.Lot(0).GetItems(furniture, 1)[0]);
        Gift = furniture[giftIndex].Number("MyRoomObjectId");
    }

    public int Reader => Cast[0];
    public LetterSettingThemeType Theme => theme;

    /// <summary>The furniture for whoever wrote from the town.</summary>
    public int Gift { get; }
    public override LiveGameType Type => LiveGameType.Letter;
    Letter Posted => Plan.Guests().Letters.LastOrDefault() ?? unsigned;

    /// <summary>True when a viewer has written the letter, and waits to hear what she says.</summary>
    public bool IsAwaited => Plan.Guests().Letters.Length > 0;

    /// <summary>The letter that is read when nobody has written from the town.</summary>
    readonly Letter unsigned;

    public override bool Shows(string words) =>
        cards.Any(card => card.Text == words) || Posted.Message.ReplaceLineEndings("").Contains(words);

    public override string Title => theme == LetterSettingThemeType.Image ? "写真でひとこと" : "おたより紹介";

    protected override void Write(GameScript script)
    {
        void Tell(LetterStatus status, Func<Letter>? letter = null, int after = 0) =>
            script.Tell(() => Info(status, letter?.Invoke()), after);
        Tell(LetterStatus.Rule);
        script.Invite();
        script.Say("Rule");
        Tell(LetterStatus.ThemePresentation);
        if (theme == LetterSettingThemeType.Image)
            script.Place("Photo", PhotoPlace, play: ShowPhoto);
        script.Say("Theme", "aside");
        foreach (var card in cards)
        {
            Show(() =>
                new Letter
                {
                    UserName = card.User,
                    ProfileImageUrl = IconOf(card.User),
                    Message = card.Text,
                }
            );
            script.Say(new GameLine("tell", card.Text), leastBars: ReadBars);
            script.Say(new GameLine("idea", card.Answer), leastBars: 2);
        }
        Show(() => Posted);
        script.Fill = words => Blanks.Fill(words, blank => blank == "name" ? Posted.UserName
                : int.TryParse(blank, out var breath) ? Part(breath)
                : null);
        if (theme == LetterSettingThemeType.Image)
            script.Mood("Caption");
        for (var breath = 0; breath < Breaths; breath++)
            script.Play(BreathBars, "near", 0, $"tell: {{{breath}}}");
        script.Place($"MyRoom/{Gift}", PresentPlace);
        script.Say("Answer", leastBars: 2);
        // The present is seen on the stage before the screen says whose it is.
        Tell(LetterStatus.GiftPresentation, () => Posted);
        Tell(LetterStatus.ShowGift, () => Posted, after: ShowTable.TalkBar);
        script.Say("Gift", "present", GiftBars);
        Tell(LetterStatus.ThemeResult);
        script.Say("Bye");
        Tell(LetterStatus.End);
        script.PlayAll(1, "wide", "wave");

        void Show(Func<Letter> letter)
        {
            Tell(LetterStatus.ShowName, letter);
            script.Say("Next");
            Tell(LetterStatus.ShowLetter, letter);
        }
    }

    void ShowPhoto(WrittenTrack track, long tick)
    {
        if (tick % PhotoInterval == 0)
            track.Record(new InstrumentWebImageEventData { URL = cards[0].Picture }, tick);
    }

    /// <summary>The writer's icon; empty for whoever isn't a neighbour.</summary>
    string IconOf(string writer)
    {
        var neighbour = Array.FindIndex([.. Plan.Texts.Table("neighbours").Rows], row => row["Name"] == writer);
        return neighbour < 0 ? "" : Neighbour.IconPath(neighbour);
    }

    /// <summary>The next part of the posted letter. When there is none left she says what she thinks of it; below a photo she asks the viewers for their words.</summary>
    string Part(int breath)
    {
        var occasion = theme == LetterSettingThemeType.Image ? "Ask" : "Ponder";
        return Parts(Posted.Message.ReplaceLineEndings("")).ElementAtOrDefault(breath)
            ?? Plan.Texts.Choose(
                $"{Type}",
                breath == Breaths - 1 ? $"{occasion}More" : occasion,
                Reader,
                Plan.Lot(breath)
            ).Text;
    }

    /// <summary>Splits a letter into parts, at full stops where that leaves no more for the others than they can take.</summary>
    static IEnumerable<string> Parts(string letter)
    {
        for (var breath = 1; letter != ""; breath++)
        {
            var end = letter.Length;
            if (end > LongestBreath && breath < Breaths)
            {
                var least = end - (Breaths - breath) * LongestBreath;
                var stop = letter.LastIndexOfAny(['。', '！', '？', '、'], LongestBreath - 1) + 1;
                end = stop > 0 && stop >= least ? stop : LongestBreath;
            }
            yield return letter[..end];
            letter = letter[end..];
        }
    }

    LetterServiceInfo Info(LetterStatus status, Letter? letter) =>
        new()
        {
            Status = status,
            Title = Title,
            Theme = cards[0].Theme,
            LetterType = (int)theme,
            ImageURL = cards[0].Picture,
            User = letter is null ? "" : $"{letter.UserName}さん",
            UserID = letter?.UserId ?? "",
            UserIcon = letter?.ProfileImageUrl ?? "",
            LetterMain = letter?.Message ?? "",
            SelectedGift = Gift,
            SelectedGiftIndex = giftIndex % CardLooks,
        };

    static int ReaderOf(GamePlan plan, LetterSettingThemeType theme) =>
        plan.Cast.FirstOrDefault(performer => LettersTo(performer, plan, theme).Any(), defaultValue: 1);

    static IEnumerable<Tables.CsvRow> LettersTo(int performer, GamePlan plan, LetterSettingThemeType theme) =>
        plan
            .Texts.Table("postcards")
            .Rows.Where(row => row["PellomaId"] == $"{performer}" && row["ThemeType"] == $"{theme}");
}
