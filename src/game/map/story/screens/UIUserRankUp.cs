/*
 * Announces a new rank with a sound and a voice, then lists the rewards and what the rank unlocks.
 * OnOpen starts ShowPages as a coroutine, which splits the unlocks into pages and waits for a
 * press between them. Both buttons and the back key go to OnClickOk, which talks to the coroutine
 * through m_IsNextWanted and m_IsLastPage. Once the last page is complete, a press dispatches
 * Finish a single time.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The player's new rank, what it gives, and what it opens.</summary>
public class UIUserRankUp : AppStackableUI<UIUserRankUp.Param>
{
    public const string AssetPath = "UI/UIUserRankUp";

    public enum Event
    {
        Finish = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public int BeforeRank,
            AfterRank;
        public CommonItem[] Reward = [];
        public UserRankUpParameter[] RankUpParameter = [];
        public UserParameterInfo? BulletSpeedParameterInfo;
        public UserParameterInfo? CoolTimeParameterInfo;
    }

    const string RankUpVoiceTemplete = "GeneralRankUp_{0:D2}_00";

    /// <summary>The performer who always has something to say.</summary>
    const int RankUpVoiceClayId = 7;
    const int ByRank = 1;
    const int UnlockDispLine = 6;
    const float LineInterval = 0.12f,
        MostLoadSeconds = 3,
        RowSpacing = 6;

    static readonly SoundId.SE[] s_UnlockRewardShowSE =
    [
        SoundId.SE.RankupRelease1,
        SoundId.SE.RankupRelease2,
        SoundId.SE.RankupRelease3,
        SoundId.SE.RankupRelease4,
    ];
    /// <summary>
    /// Static, so the last speaker is remembered from one opening of the screen to the next. The -1
    /// stands for nobody yet.
    /// </summary>
    static int s_LastRankUpVoice = -1;

    Text m_RankText;
    Text m_UnlockTitle;
    Box m_Card;
    Box m_Rows;
    Color m_SignColor;
    UIUserRankUpRow m_RowTemplate;
    UIUserRankUpRow m_UnlockTemplate;
    Button m_OKButton,
        m_NextButton;

    /// <summary>
    /// A press sets m_IsNextWanted, for which ShowPages waits. ShowPages sets m_IsLastPage when all
    /// rows are out, and only then does a press finish. m_IsFinished keeps Finish from being sent
    /// twice.
    /// </summary>
    bool m_IsNextWanted,
        m_IsLastPage,
        m_IsFinished;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_RankText.Value = $"{m_Param.AfterRank}";
        m_OKButton.Clicked += OnClickOk;
        m_NextButton.Clicked += OnClickOk;
        SoundManager.I.PlaySe(SoundId.SE.RankUp);
        SoundManager.I.PlayVoice(string.Format(RankUpVoiceTemplete, GetRankUpVoice()));
        Run(ShowPages());
        yield break;
    }

    /// <summary>Shows what the rank gives and, below, what can be bought from now on. More pages follow only if that is a lot.</summary>
    IEnumerator ShowPages()
    {
        // Fourteen unlocks give pages of 6, 6 and 2. Without unlocks there are no pages, and only
        // the rewards are shown.
        var pages = Unlocks().Chunk(UnlockDispLine).ToArray();
        var rewards = Rewards().ToArray();
        ShowButton(isLastPage: pages.Length <= 1);
        // The extra 1 is the title above the unlocks. Three rewards and eight unlocks make 3 + 6 +
        // 1 = 10 rows on the first page.
        FitCard(rewards.Length + (pages.Length > 0 ? pages[0].Length + 1 : 0));
        // All the rows are created before ShowRows begins, so their pictures load together while
        // the rows are still hidden.
        yield return ShowRows([.. rewards.Select(reward => NewRow(m_RowTemplate, reward))], null);
        foreach (var page in pages)
        {
            // Compares the arrays by reference. The first page goes right below the rewards, while
            // each later one waits for a press and replaces what is there.
            if (page != pages[0])
            {
                // Forgets presses made while the earlier rows were still coming in, so that the
                // page isn't skipped before it could be read.
                m_IsNextWanted = false;
                yield return WaitFor.Until(() => m_IsNextWanted);
                // The children are put in an array first, because destroying them changes the
                // collection that is being walked.
                foreach (var old in m_Rows.Object.Children.ToArray())
                    old.Destroy();
                ShowButton(isLastPage: page == pages[^1]);
            }
            m_UnlockTitle.Copy(m_Rows.Object);
            yield return ShowRows(
                [.. page.Select(unlock => NewRow(m_UnlockTemplate, (unlock.Name, "NEW", unlock.Draw)))],
                s_UnlockRewardShowSE
            );
        }
        // Set only after the last row has appeared. Until then a press on the OK button does not
        // close the screen.
        m_IsLastPage = true;
    }

    /// <summary>As high as the rows of the first page, which is the fullest.</summary>
    void FitCard(int rows)
    {
        // The title is counted as high as a row. Only spare height is taken from the card: if the
        // rows need more than the area has, Max gives 0 and nothing changes.
        var height = rows * (m_RowTemplate.Box!.Size.Y + RowSpacing);
        m_Card.Size -= new Vector2(0, Math.Max(0, m_Rows.Size.Y - height));
    }

    void ShowButton(bool isLastPage)
    {
        m_OKButton.Object.ActiveSelf = isLastPage;
        m_NextButton.Object.ActiveSelf = !isLastPage;
    }

    UIUserRankUpRow NewRow(
        UIUserRankUpRow template,
        (string Name, string Amount, Action<ImageBundleHelper> Draw) content
    )
    {
        var row = template.Copy(m_Rows.Object);
        // Filled while hidden, which lets ShowRows wait for the picture before the row is seen.
        row.Show(content.Name, content.Amount, content.Draw);
        row.Object.ActiveSelf = false;
        return row;
    }

    /// <summary>Shows the lines one after another, once their pictures are there.</summary>
    IEnumerator ShowRows(UIUserRankUpRow[] rows, SoundId.SE[]? sounds)
    {
        // Waits three seconds of real time at most. After that the rows appear even if pictures
        // are still missing, so a slow load can't hold up the screen.
        var patience = MostLoadSeconds;
        while (patience > 0 && Array.Exists(rows, row => row.IsLoading))
        {
            patience -= Clock.RealDelta;
            yield return null;
        }
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].Object.ActiveSelf = true;
            // Each row has the next sound, and rows beyond the list repeat the last: six rows play
            // sounds 1, 2, 3, 4, 4, 4.
            if (sounds is not null)
                SoundManager.I.PlaySe(sounds[Math.Min(i, sounds.Length - 1)]);
            yield return WaitFor.Seconds(LineInterval);
        }
    }

    /// <summary>
    /// Gives an action that puts a built-in, tinted icon on a row, for lines that have no picture
    /// of their own.
    /// </summary>
    Action<ImageBundleHelper> Sign(string name) =>
        icon =>
        {
            icon.Replace(BuiltIn.Load<Sprite>($"Icons/{name}")!);
            icon.Image.Color = m_SignColor;
        };

    /// <summary>
    /// The items come first, then the stamina line, which is there at every rank-up, then the
    /// changed parameters.
    /// </summary>
    IEnumerable<(string Name, string Amount, Action<ImageBundleHelper> Draw)> Rewards()
    {
        foreach (var item in m_Param.Reward)
            yield return (item.Name, $"{item.Amount}", icon => icon.LoadItem(item));
        yield return (
            Words(MessageId.MapData.StaminaName),
            Words(MessageId.MapData.UserRankUpStaminaCaption),
            Sign("charge")
        );
        // Only bullet speed and cool time make a line, and only if their parameter info was passed
        // in. Other changes are left out silently.
        foreach (var change in m_Param.RankUpParameter)
        {
            if (
                change.UserParameterType == UserParameterType.BulletSpeed
                && m_Param.BulletSpeedParameterInfo is { } speed
            )
                yield return (
                    Words(MessageId.EnumData.UserParameterType_BulletSpeed_Name),
                    Words(
                        MessageId.MapData.UserRankUpBulletSpeedCaptionFormat,
                        SpeedAt(speed, change.Before),
                        SpeedAt(speed, change.After)
                    ),
                    Sign("target")
                );
            if (change.UserParameterType == UserParameterType.CoolTime && m_Param.CoolTimeParameterInfo is { } wait)
                yield return (
                    Words(MessageId.EnumData.UserParameterType_CoolTime_Name),
                    Words(
                        MessageId.MapData.UserRankUpCoolTimeCaptionFormat,
                        ValueAt(wait, change.Before),
                        ValueAt(wait, change.After)
                    ),
                    Sign("restart")
                );
        }
    }

    static string Words<TEnum>(TEnum id, params object[] arguments)
        where TEnum : struct, Enum => MessageDataManager.I.GetMessage(id, arguments);

    /// <summary>
    /// Turns the points into a parameter value, then into the speed used in shooting, and cuts off
    /// the fraction for display.
    /// </summary>
    static int SpeedAt(UserParameterInfo info, float points) =>
        (int)MapShootingController.CalcBulletSpeed(ValueAt(info, points));

    /// <summary>
    /// Runs in a straight line from the lowest to the highest value. From 2 to 10 with 20 points at
    /// most, 5 points give 2 + 8 * 5 / 20 = 4. Max keeps a maximum of 0 points from dividing by
    /// zero.
    /// </summary>
    static float ValueAt(UserParameterInfo info, float points) =>
        info.ParameterMin + (info.ParameterMax - info.ParameterMin) * points / Math.Max(1, info.SkillPointMax);

    /// <summary>
    /// The old rank is left out and the new one included, so going from 4 to 6 covers what ranks 5
    /// and 6 open.
    /// </summary>
    bool IsNew(int rank) => m_Param.BeforeRank < rank && rank <= m_Param.AfterRank;

    /// <summary>All that can be bought from this rank on.</summary>
    IEnumerable<(string Name, Action<ImageBundleHelper> Draw)> Unlocks()
    {
        // The order here is the order on the pages: equipment, shops, room articles, rooms. A list
        // missing from the master data counts as empty. All but the shops must also be within
        // their sale period.
        var master = MasterDataManager.I;
        return
        [
            .. from type in Enum.GetValues<EquipmentType>()
            from part in master.FindEquipments(type) ?? []
            where
                part.UnlockType == ByRank && IsNew(part.UnlockValue) && TimeManager.I.IsPeriod(part.StartAt, part.EndAt)
            select (part.Name, PictureOf(part)),
            .. from shop in master.FacilityList ?? []
            where shop.UnlockType == ByRank && IsNew(shop.UnlockValue)
            select (shop.Name, Sign("shop")),
            // All colours of an article share one line. Articles of catalogues are left out: the player gets those in other ways.
            .. (
                from article in master.MyRoomShopItemList ?? []
                where
                    article.CatalogId == 0
                    && IsNew(article.RequiredRank)
                    && TimeManager.I.IsPeriod(article.StartAt, article.EndAt)
                select (article.Name, PictureOf(article))
            ).DistinctBy(unlock => unlock.Name),
            .. from room in master.MyRoomList ?? []
            where IsNew(room.RequiredRank) && TimeManager.I.IsPeriod(room.StartAt, room.EndAt)
            select (Words(MessageId.CommonData.MyRoomFloorNameFormat, room.Number), Sign("home")),
        ];
    }

    /// <summary>
    /// A type of equipment without an icon path gets the robot sign instead of a picture.
    /// </summary>
    Action<ImageBundleHelper> PictureOf(Equipment part) =>
        Equipment.GetEquipmentIconPath(part.EquipmentType) is { } path
            ? icon => icon.Load(path, $"{part.ModelId}")
            : Sign("robot");

    static Action<ImageBundleHelper> PictureOf(MyRoomShopItem article) => icon => icon.Load(article.AssetPath);

    /// <summary>Chooses who speaks: one of those who play in the story now, and never the same one twice in a row.</summary>
    static int GetRankUpVoice()
    {
        // The fixed performer is added to those of the story, so the list is never empty, even
        // with no current episode. If the story has that performer too, the number stands twice
        // and is drawn more often.
        int[] all = [.. UserManager.I.MainEpisode?.PellomaIds ?? [], RankUpVoiceClayId];
        // With 3 and 7 to choose from and 7 the last speaker, only 3 is left. If 7 is alone,
        // nobody is left, and the full list is used, which repeats the voice.
        var others = Array.FindAll(all, id => id != s_LastRankUpVoice);
        var candidates = others.Length > 0 ? others : all;
        return s_LastRankUpVoice = candidates[Dice.Range(0, candidates.Length)];
    }

    void OnClickOk()
    {
        // Recorded on each press, even when it can't finish yet, because this is what moves
        // ShowPages on to the next page.
        m_IsNextWanted = true;
        if (!m_IsLastPage || m_IsFinished)
            return;
        m_IsFinished = true;
        m_Param.Dispatcher.Dispatch(Event.Finish);
    }

    protected override void OnBackKey() => OnClickOk();
}
