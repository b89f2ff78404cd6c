using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// The player's new rank, what it gives, and what it opens.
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

    /// Always has something to say.
    const int RankUpVoiceClayId = 7;
    const int ByRank = 1;
    const float LineInterval = 0.18f;

    static readonly SoundId.SE[] s_UnlockRewardShowSE =
    [
        SoundId.SE.RankupRelease1,
        SoundId.SE.RankupRelease2,
        SoundId.SE.RankupRelease3,
        SoundId.SE.RankupRelease4,
    ];
    static int s_LastRankUpVoice = -1;

    Text m_RankText;
    ScrollArea m_ScrollArea;
    Box m_Rows;
    Color m_SignColor;
    UIUserRankUpRow m_RowTemplate;
    UIUserRankUpRow m_UnlockTemplate;
    Button m_OKButton;

    bool m_IsFinished;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_RankText.Value = $"{m_Param.AfterRank}";
        m_OKButton.Clicked += OnClickOk;
        SoundManager.I.PlaySe(SoundId.SE.RankUp);
        SoundManager.I.PlayVoice(string.Format(RankUpVoiceTemplete, GetRankUpVoice()));
        Run(ShowLines());
        yield break;
    }

    IEnumerator ShowLines()
    {
        foreach (var (name, amount, draw) in Rewards())
        {
            m_RowTemplate.Copy(m_Rows.Object).Show(name, amount, draw);
            yield return ShowLast();
        }
        var count = 0;
        foreach (var (name, draw) in Unlocks())
        {
            m_UnlockTemplate.Copy(m_Rows.Object).Show(name, "NEW", draw);
            SoundManager.I.PlaySe(s_UnlockRewardShowSE[Math.Min(count++, s_UnlockRewardShowSE.Length - 1)]);
            yield return ShowLast();
        }
    }

    IEnumerator ShowLast()
    {
        // the height is known once the row lies there
        yield return null;
        m_ScrollArea.Place = default;
        yield return WaitFor.Seconds(LineInterval);
    }

    Action<ImageBundleHelper> Sign(string name) =>
        icon =>
        {
            icon.Replace(BuiltIn.Load<Sprite>($"Icons/{name}")!);
            icon.Image.Color = m_SignColor;
        };

    IEnumerable<(string Name, string Amount, Action<ImageBundleHelper> Draw)> Rewards()
    {
        foreach (var item in m_Param.Reward)
            yield return (item.Name, $"×{item.Amount:N0}", icon => icon.LoadItem(item));
        yield return ("スタミナ", "満タン", Sign("charge"));
        foreach (var change in m_Param.RankUpParameter)
        {
            if (
                change.UserParameterType == UserParameterType.BulletSpeed
                && m_Param.BulletSpeedParameterInfo is { } speed
            )
                yield return (
                    "ひかり玉のはやさ",
                    Gain(ValueAt(speed, change.Before), ValueAt(speed, change.After)),
                    Sign("target")
                );
            // A shorter wait is a gain too.
            if (change.UserParameterType == UserParameterType.CoolTime && m_Param.CoolTimeParameterInfo is { } wait)
                yield return (
                    "玉をこめるはやさ",
                    Gain(ValueAt(wait, change.After), ValueAt(wait, change.Before)),
                    Sign("restart")
                );
        }
    }

    static string Gain(float less, float more) => $"+{(more / less - 1) * 100:0.#}%";

    static float ValueAt(UserParameterInfo info, float points) =>
        info.ParameterMin + (info.ParameterMax - info.ParameterMin) * points / Math.Max(1, info.SkillPointMax);

    bool IsNew(int rank) => m_Param.BeforeRank < rank && rank <= m_Param.AfterRank;

    /// What can be had from this rank on.
    IEnumerable<(string Name, Action<ImageBundleHelper> Draw)> Unlocks()
    {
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
            // One line for all colours of a thing. Catalogues have their own ways to the player.
            .. (
                from article in master.MyRoomShopItemList ?? []
                where
                    article.CatalogId == 0
                    && IsNew(article.RequiredRank)
                    && TimeManager.I.IsPeriod(article.StartAt, article.EndAt)
                select (article.Name, PictureOf(article))
            ).DistinctBy(unlock => unlock.Name),
            .. from room in master.MyRoomList ?? []
            where IsNew(room.RequiredRank)
            select ($"{room.Number}番めのおへや", Sign("home")),
        ];
    }

    Action<ImageBundleHelper> PictureOf(Equipment part) =>
        Equipment.GetEquipmentIconPath(part.EquipmentType) is { } path
            ? icon => icon.Load(path, $"{part.ModelId}")
            : Sign("robot");

    static Action<ImageBundleHelper> PictureOf(MyRoomShopItem article) => icon => icon.Load(article.AssetPath);

    /// One of those who play in the story now, and never the same one twice in a row.
    static int GetRankUpVoice()
    {
        int[] all = [.. UserManager.I.MainEpisode?.PellomaIds ?? [], RankUpVoiceClayId];
        var others = Array.FindAll(all, id => id != s_LastRankUpVoice);
        var candidates = others.Length > 0 ? others : all;
        return s_LastRankUpVoice = candidates[Dice.Range(0, candidates.Length)];
    }

    void OnClickOk()
    {
        if (m_IsFinished)
            return;
        m_IsFinished = true;
        m_Param.Dispatcher.Dispatch(Event.Finish);
    }

    protected override void OnBackKey() => OnClickOk();
}
