/*
 * Draws the ladder and lets the bean walk down it, driven by the events that AmidaService
 * dispatches. OnOpenImpl loads the atlas and binds the buttons; then StartUserChoice sets up a
 * fresh board for the round, ChangeActive swaps beans for branches, and StartResult either runs
 * Walk or shows a miss. The round's places live in m_SyncObjects, which Build empties and then
 * fills as the pieces finish loading, so a handler must cope with places that are still empty.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The ladder: four starts, twelve places for branches, four goals with their points.</summary>
public class AmidaUI : LiveGameScreen<AmidaUI.Param>
{
    public const string AssetPath = "UI/Amida/UIAmida",
        DEFAULT_BRANCH_PATH = "UI/Amida/UIDefaultBranch",
        BEAN_BRANCH_PATH = "UI/Amida/UIBeanBranch";
    const string SCORE_IMAGE_NAME = "Jack_cloud_{0}",
        ENTRY_POINT = "EntryPoint",
        IMAGE_ADD_BRANCH = "Image_Add_Branch",
        IMAGE_INDEX = "Image_index",
        IMAGE_BEAN = "Image_Bean";
    /// <summary>
    /// UIScaleTime is in seconds and also sets how long Walk waits for the board; WalkSpeed is in
    /// local units a second, so 250 units take 2.5 seconds.
    /// </summary>
    const float UIScaleTime = .3f,
        WalkSpeed = 100;

    /// <summary>How many branches there can be. A step to a place whose number differs by as much crosses a branch.</summary>
    public const int BRANCH_MAX_COUNT = 12;
    static readonly NameId IS_MOVE = "IsMove";
    static readonly string[] NUM_TEXT =
    [
        "Jack_beans_a",
        "Jack_beans_b",
        "Jack_beans_c",
        "Jack_beans_d",
        "Jack_beans_e",
        "Jack_beans_f",
    ];

    SceneObject m_UIInGame;
    Transform[] m_BranchLocator,
        m_JackLocatorRectTrans;
    Transform m_JackRectTrans,
        m_EntryPoinsRoot;
    AnimEventReceiver m_JackAnimReceiver;
    Animator m_JackAnim;
    AmidaSelectButton[] m_SelectButtons;
    Text[] m_ScoreTexts;
    Image[] m_ScoreImages;

    [NonSerialized]
    SpriteAtlas m_Atlas;

    /// <summary>
    /// Thirty-two points, from EntryPoint0 to EntryPoint31, indexed by the numbers in TracedList;
    /// the two ends of a branch lie 12 numbers apart.
    /// </summary>
    [NonSerialized]
    Transform[] m_EntryPointsRect = new Transform[BRANCH_MAX_COUNT * 2 + 8];

    /// <summary>
    /// The index is the number of the place, the same as in m_BranchLocator, SelectedID and the
    /// Index that ChangeActive gets.
    /// </summary>
    [NonSerialized]
    AmidaSyncObject[] m_SyncObjects = [.. Enumerable.Range(0, BRANCH_MAX_COUNT).Select(_ => new AmidaSyncObject())];

    [NonSerialized]
    Vector3 m_OriginalPos,
        m_OriginalScale = Vector3.One;

    public class Param : LiveGameStackableUI.DefaultParam;

    public record ResultParam(
        List<int> TracedList,
        Action OnAction,
        int StartPosIndex,
        bool IsTutorial,
        AppLiveGameAmidaCompleteResponse Res
    );

    public enum Event
    {
        OnClickNumber = 0,
        SetUp = 1,
        TimeUp = 2,
    }

    public override LiveGameType GameType => LiveGameType.Amida;
    public override string LogoIcon => "Icon_Jack";
    public override MessageId.LiveData Description => MessageId.LiveData.AmidaDescription;

    protected override void OnCreated() => m_UIInGame.ActiveSelf = false;

    protected override IEnumerator OnOpenImpl(Param? param)
    {
        // ShowGoals and Build look up sprites in the atlas, so opening waits until it is there.
        var loading = ResourceManager.I.LoadAtlas(AtlasType.LiveAmida);
        yield return WaitFor.Until(() => loading.Completed);
        m_Atlas = loading.Value;
        for (var i = 0; i < m_EntryPointsRect.Length; i++)
            m_EntryPointsRect[i] = m_EntryPoinsRoot.Object.Find($"{ENTRY_POINT}{i}")!.Transform;
        m_OriginalPos = m_UIInGame.Transform.LocalPosition;
        m_OriginalScale = m_UIInGame.Transform.LocalScale;
        foreach (var button in m_SelectButtons)
            button.Initialize(Dispatcher!);
        m_JackAnimReceiver.SetTrigger(name =>
        {
            if (name == "se")
                SoundManager.I.PlaySe(SoundId.SE.JackMove);
        });
        yield return base.OnOpenImpl(param);
    }

    [EventHandler(AmidaService.Event.Prepared)]
    void StartPrepared() => ShowStatus((int)AmidaStatus.Prepared);

    [EventHandler(AmidaService.Event.UserChoice)]
    void StartUserChoice(AmidaServiceInfo info)
    {
        // After a round without a choice the board is still aside and small, because StartResult
        // moves it back through Walk alone; here it jumps back without an animation.
        var board = m_UIInGame.Transform;
        board.LocalPosition = m_OriginalPos;
        board.LocalScale = m_OriginalScale;
        ShowPractice(info.IsTutorial);
        Unfold();
        ShowStatus((int)AmidaStatus.UserChoice);
        // Setup also makes the buttons clickable again, which TimeUp of the last round switched
        // off.
        for (var i = 0; i < m_SelectButtons.Length; i++)
            m_SelectButtons[i].Setup(i);
        SoundManager.I.PlaySe(SoundId.SE.JackOpen);
        m_JackRectTrans.Object.ActiveSelf = false;
        ShowGoals(info);
        m_UIInGame.ActiveSelf = true;
        m_CountDown.SetTime(info.RemainTime);
        Build(info.SelectedID);
        Dispatcher?.Dispatch(Event.SetUp, this);
        UIEffectPlayer
            .PlayStart(info.IsTutorial, SoundId.SE.LiveGameStartSynthe)
            .ObserveSuccess(_ =>
            {
                // The start effect takes a while, and the screen may be gone when it ends.
                if (this.Exists())
                    CountDown(info.RemainTime, SoundId.SE.LiveGameEndSynthe, () => Dispatcher?.Dispatch(Event.TimeUp));
            });
    }

    /// <summary>The better a goal, the larger its cloud. Practice has no points.</summary>
    void ShowGoals(AmidaServiceInfo info)
    {
        // Outside practice, the cloud number is the rank among the sorted points: 0, 300, 100, 100
        // sort to 0, 100, 100, 300 and give clouds 0, 3, 1, 1, since IndexOf finds the first of
        // equals.
        int[] sorted = [.. info.Addpoints.Order()];
        for (var i = 0; i < m_ScoreTexts.Length; i++)
        {
            var points = info.Addpoints[i];
            m_ScoreTexts[i].Value = $"{points}pt";
            m_ScoreTexts[i].Object.ActiveSelf = !info.IsTutorial;
            var cloud =
                points == 0 ? 0
                : info.IsTutorial ? 1
                : Array.IndexOf(sorted, points);
            m_ScoreImages[i].Sprite = m_Atlas.Find(string.Format(SCORE_IMAGE_NAME, cloud));
            m_ScoreImages[i].UseSpriteSize();
        }
    }

    void Build(byte[] fixedBranches)
    {
        foreach (var place in m_SyncObjects)
            place.Clear();
        // Counted up in the callbacks, so the letters follow the order in which the pieces load;
        // with six sprites, the seventh bean begins again with the first.
        var beans = 0;
        for (var i = 0; i < BRANCH_MAX_COUNT; i++)
        {
            // The callbacks may run after the loop has moved on. These two are new in each pass,
            // so a piece lands in its own place, while i would be shared.
            var (place, at) = (m_SyncObjects[i], m_BranchLocator[i]);
            if (fixedBranches.Contains((byte)i))
                Load(DEFAULT_BRANCH_PATH, at, branch => place.DefaultBranch = branch);
            else
                Load(BEAN_BRANCH_PATH, at, branch =>
                {
                    place.Bean = branch.Find(IMAGE_BEAN)!;
                    place.AddBranch = branch.Find(IMAGE_ADD_BRANCH)!;
                    place.AlphabetImage = branch.Find(IMAGE_INDEX)!.Get<Image>()!;
                    place.AlphabetImage.Sprite = m_Atlas.Find(NUM_TEXT[beans++ % NUM_TEXT.Length]);
                });
        }
    }

    static void Load(string path, Transform at, Action<SceneObject> onLoad) =>
        ResourcesUtility
            .LoadAsync<SceneObject>(path)
            .ObserveSuccess(template =>
            {
                if (at.Exists())
                    onLoad(template.Copy(at));
            });

    [EventHandler(AmidaSelectButton.Event.OnClick)]
    void SetButton(AmidaSelectButton.SelectParam param)
    {
        m_JackRectTrans.Object.ActiveSelf = true;
        m_JackRectTrans.Position = m_JackLocatorRectTrans[param.SelectIndex].Position;
        m_JackRectTrans.LocalAngles = default;
    }

    /// <summary>Called in each frame: shows which beans have become branches.</summary>
    [EventHandler(BranchIndexTrackPlayer.Event.ChangeActiveBeanBranch)]
    void ChangeActive(BranchIndexTrackPlayer.Param param)
    {
        // A fixed branch has no bean, and a bean may still be loading; the call of a later frame
        // then catches up.
        if (param.Index >= m_SyncObjects.Length || !m_SyncObjects[param.Index].Bean.Exists())
            return;
        // Build sets Bean and AddBranch in one go, so a bean that exists has its branch too.
        m_SyncObjects[param.Index].Bean!.ActiveSelf = !param.ActiveBool;
        m_SyncObjects[param.Index].AddBranch!.ActiveSelf = param.ActiveBool;
    }

    /// <summary>Moves the ladder aside and makes it smaller, so that one sees the performer.</summary>
    [EventHandler(AmidaService.Event.HostChoice)]
    void StartHostChoice() => MoveBoard(m_OriginalPos + new Vector3(140, -120, 0), new Vector3(.6f, .6f, 1));

    /// <summary>
    /// Null means that the viewer chose no start: a miss appears and the board goes away without a
    /// walk.
    /// </summary>
    [EventHandler(AmidaService.Event.Result)]
    void StartResult(ResultParam? param)
    {
        Unfold();
        if (param is not null)
        {
            Run(Walk(param));
            return;
        }
        UIEffectPlayer.PlayHitOrMiss(false);
        m_UIInGame.ActiveSelf = false;
    }

    IEnumerator Walk(ResultParam param)
    {
        MoveBoard(m_OriginalPos, m_OriginalScale);
        m_JackAnim.SetBool(IS_MOVE, true);
        // The board takes as long to come back, so the bean sets off on a board at rest.
        yield return WaitFor.Seconds(UIScaleTime);
        // The first number is the start, where the bean already stands, so the steps begin with
        // the second.
        for (var i = 1; i < param.TracedList.Count; i++)
        {
            var (from, to) = (param.TracedList[i - 1], param.TracedList[i]);
            // A step from 5 to 17 crosses a branch and turns the bean to -90 degrees, one from 17
            // to 5 to 90; a step along a line sets it back to 0.
            m_JackRectTrans.LocalAngles = new Vector3(
                0,
                0,
                (to - from) switch
                {
                    BRANCH_MAX_COUNT => -90,
                    -BRANCH_MAX_COUNT => 90,
                    _ => 0,
                }
            );
            var place = m_EntryPointsRect[to].LocalPosition;
            var seconds = Vector3.Distance(m_EntryPointsRect[from].LocalPosition, place) / WalkSpeed;
            m_JackRectTrans.MoveTo(place, seconds).Ease(Easing.Linear);
            yield return WaitFor.Seconds(seconds);
        }
        yield return WaitFor.Seconds(1);
        var hasWon = param.Res.Status == LiveGameResultStatus.Win;
        // A win outside practice skips this effect, as OnAction plays its points.
        if (param.IsTutorial || !hasWon)
            UIEffectPlayer.PlayHitOrMiss(hasWon);
        param.OnAction();
        m_JackAnim.SetBool(IS_MOVE, false);
        m_UIInGame.ActiveSelf = false;
        Unfold();
    }

    [EventHandler(AmidaService.Event.RankUp)]
    void StartRankUp()
    {
        m_UIInGame.ActiveSelf = false;
        ShowStatus((int)AmidaStatus.RankUp);
    }

    void MoveBoard(Vector3 place, Vector3 scale)
    {
        m_UIInGame.Transform.MoveTo(place, UIScaleTime);
        m_UIInGame.Transform.ScaleTo(scale, UIScaleTime);
    }
}
