/*
 * Turns the tables about the performers into what the server hands out: medals, the performers
 * themselves, their lives with rewards, the letters they write and the postcards sent to them. The
 * methods check the cells that later code relies on, throw an error where a row cannot be used,
 * and fill in fields that the tables do not carry. ReadPerformers gets its medals through MedalsOf
 * from the Medals property, so Medals must be set before it runs.
 */
using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>The performers, their lives, and what is written to and by them.</summary>
public sealed partial class MasterData
{
    /// <summary>
    /// ReadLives looks up each tag of a live here by its key, so a tag without an entry makes the
    /// reading throw. The colours are six hex digits without a leading sign.
    /// </summary>
    static readonly Dictionary<LiveTag, LiveTagInfo> LiveTags = new()
    {
        [LiveTag.Recommend] = new() { Text = "おすすめ", ColorCode = "D93A2C" },
        [LiveTag.OnAir] = new() { Text = "生放送", ColorCode = "D93A2C" },
        [LiveTag.ReAir] = new() { Text = "もう一度", ColorCode = "676383" },
        [LiveTag.Game] = new() { Text = "ゲーム", ColorCode = "168653" },
        [LiveTag.Talk] = new() { Text = "トーク", ColorCode = "1F74D6" },
        [LiveTag.Letter] = new() { Text = "ハガキ", ColorCode = "8A5200" },
        [LiveTag.Dance] = new() { Text = "ダンス", ColorCode = "5A3FA8" },
        [LiveTag.Music] = new() { Text = "うた", ColorCode = "A0221A" },
    };

    /// <summary>How many times each step of a medal asks for its deed, and in which words.</summary>
    public (string Name, string[] Descriptions, int[] Amounts)[] Medals { get; }
    public Pelloma[] Performers { get; }
    public LiveForUser[] Lives { get; }

    /// <summary>What each live is about, as `Drawings` knows it.</summary>
    public IReadOnlyDictionary<int, string> LivePictures { get; }
    internal LiveTimes LiveTimes { get; }

    /// <summary>What the points of every live bring.</summary>
    public LiveGaugeReward[] LiveRewards { get; }

    /// <summary>What performers write, each once: `On` says when.</summary>
    public CsvRow[] Letters { get; }

    /// <summary>What viewers write to the performers.</summary>
    public CsvRow[] Postcards { get; }
    public RadioProgramme[] Programmes { get; }

    /// <summary>One for each deed, in the order of the deeds: players' medals are known by that.</summary>
    (string Name, string[] Descriptions, int[] Amounts)[] ReadMedals()
    {
        var table = Table("medals");
        // Goes through the values of the enum and not through the rows, so the place of a medal in
        // the result follows the deed, wherever its row stands in the table. MedalsOf builds ids
        // from that place.
        return Array.ConvertAll(Enum.GetValues<Medals.Deed>(), deed =>
        {
            var row = table.Rows.FirstOrDefault(row => row.Name<Medals.Deed>("deed") == deed)
                ?? throw table.Error($"lacks the medal {deed}");
            // There must be exactly one amount for each step, and checking that the smallest is
            // above 0 covers them all. The position of an amount is its step, so the first amount
            // goes with the first text.
            return row.Numbers("amounts") is { Length: Game.Medals.Steps } amounts && amounts.Min() > 0
                ? (row["MedalName"], amounts.Select((amount, step) => Describe(row, step, amount)).ToArray(), amounts)
                : throw row.ErrorIn("amounts", $"where {Game.Medals.Steps} numbers from 1 on belong, between bars");
        });

        // A step may have words of its own; else they are the same for all.
        static string Describe(CsvRow row, int step, int amount)
        {
            var texts = row["Description"].Split('|');
            // Math.Min keeps the index on the last text when the texts run out: with "a|b", step 0
            // gets a, while steps 1 and 2 both get b. A {0} in the text becomes the amount of that
            // step.
            return texts[Math.Min(step, texts.Length - 1)].Replace("{0}", amount.ToString());
        }
    }

    LiveGaugeReward[] ReadLiveRewards() =>
        Table("live_rewards")
            .Read<LiveGaugeReward>(
                (reward, row) =>
                {
                    // The id comes from the place of the row in the table, so moving a row or
                    // putting one in between changes the ids after it.
                    reward.Id = row.Line - 1;
                    reward.Type = LiveGaugeRewardType.Item;
                    reward.Param = "";
                    reward.Enable = true;
                    var thing = reward.RewardItem;
                    // The name is put together from the item's own name and the amount: three of a
                    // thing are called by its name followed by ×3. Read must have filled
                    // RewardItem by now.
                    thing.Name = $"{ItemNames.Find(this, thing).Name}×{thing.Amount}";
                }
            );

    Pelloma[] ReadPerformers() =>
        Table("performers")
            .OfLength(Newcomer.Performers)
            .Read<Pelloma>(
                (performer, row) =>
                {
                    if (performer.PellomaId != row.Line - 1)
                        throw row.ErrorIn("PellomaId", $"where {row.Line - 1} belongs");
                    // Checked before the next lines copy AchiveTextMainColor into two more fields,
                    // so that the one check serves for all three.
                    row.CheckColours("ThemeColor", "BgThemeColor", "AchiveTextMainColor");
                    performer.PellomaActionState = PellomaActionState.Normal;
                    performer.ButtonImageColor = performer.LastRankingLineColor = performer.AchiveTextMainColor;
                    performer.AchiveTextSubColor = "676383";
                    performer.ButtonDisableColor = "FFFFFF38";
                    performer.PellomaProfile = new PellomaProfile { Entries = [] };
                    performer.PellomaAchievements = [.. MedalsOf(performer.PellomaId)];
                    performer.RankingUser = new RankingUser { Rank = -1 };
                }
            );

    /// <summary>Every performer has the same medals to win, each with ids of their own.</summary>
    IEnumerable<PellomaAchievement> MedalsOf(int performer) =>
        from medal in Medals.Index()
        from step in Enumerable.Range(0, medal.Item.Amounts.Length)
        select new PellomaAchievement
        {
            // The id is made of performer, deed and step together, which keeps the same medal
            // apart between performers. Changing the order of the deeds would change the ids that
            // players' medals are known by.
            Id = Game.Medals.IdOf(performer, medal.Index, step),
            MedalName = medal.Item.Name,
            Description = medal.Item.Descriptions[step],
            Rarity = step + 1,
        };

    LiveForUser[] ReadLives() =>
        Table("lives")
            .Read<LiveForUser>(
                (live, row) =>
                {
                    // Has to come before PellomaId is set, because that takes the first entry of
                    // the list and would fail on an empty one.
                    if (live.PellomaIds.Length == 0)
                        throw row.Error("has nobody under PellomaIds");
                    if (row.Thing("CostItem").Type is not (CommonItemType.Gold or CommonItemType.Item))
                        throw row.ErrorIn("CostItem", "where Gold or an Item belongs");
                    Drawings.Check(row, "picture");
                    // The order under PellomaIds matters: whoever is named first stands for the
                    // whole live.
                    live.PellomaId = live.PellomaIds[0];
                    live.ThumbnailId = live.Id;
                    live.TagInfos = Array.ConvertAll(live.Tags, tag => LiveTags[tag]);
                }
            );

    CsvRow[] ReadLetters()
    {
        CsvRow[] letters = [.. Table("letters").Rows];
        HashSet<string> acts = [];
        foreach (var letter in letters)
        {
            // Players have a letter under its act, and get none twice.
            if (!acts.Add(letter["Act"]))
                throw letter.Error($"has the Act of another letter: {letter["Act"]}");
            // Occasions is the list of permitted values for On, so a new occasion has to be added
            // there before a letter can use it.
            if (!Game.Letters.Occasions.Contains(letter["On"]))
                throw letter.ErrorIn("On", $"where one of {string.Join(' ', Game.Letters.Occasions)} belongs");
            // Unlike the checks above, an unknown present does not stop the reading: it is left
            // out with a reason, and the letter stays in the result. An empty cell means that
            // there is no present, and is not looked up.
            if (letter["present"] != "" && ItemNames.Called(this, letter["present"]) is null)
                letter.LeaveOut("present", $"nothing is called {letter["present"]}");
        }
        return letters;
    }

    CsvRow[] ReadPostcards()
    {
        CsvRow[] cards = [.. Table("postcards").Rows];
        foreach (var card in cards)
        {
            // The number itself is dropped; reading it here only tests the cell, since the rows
            // are handed on as they are.
            _ = card.Number("PellomaId");
            var needsPicture = card.Name<LetterSettingThemeType>("ThemeType") == LetterSettingThemeType.Image;
            // A card with the theme Image must have a picture, other cards only if they name one.
            // An Image card with an empty cell fails as well, since the path is then just the
            // content folder and File.Exists is false for a folder. The two parts are joined as
            // they are, without a separator being added.
            if ((needsPicture || card["ImageURL"] != "") && !File.Exists(content + card["ImageURL"]))
                throw card.ErrorIn("ImageURL", "where there is no picture");
        }
        return cards;
    }
}
