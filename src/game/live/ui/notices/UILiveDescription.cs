/*
 * Shows the rules panel of a game. Create picks a layout by game type, copies it under the game's
 * own root and initialises the copy, which starts hidden. Visibility depends on two things:
 * whether the rules are wanted, kept in m_IsWanted, and whether a gift is being shown; ShowBeside
 * joins them. For some games the panel also opens and closes the call switch of UILiveOption
 * through the dispatcher, in step with its own visibility.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A game's screen that can show the rules.</summary>
public interface IUILiveDescription
{
    LiveGameType GameType { get; }

    /// <summary>The parent of the rules panel.</summary>
    Transform GameUIRoot { get; }
    string LogoIcon { get; }
    MessageId.LiveData Description { get; }
    bool ShowRuleSprite { get; }
}

/// <summary>The rules of a game, before it and whenever the player asks.</summary>
public class UILiveDescription : Component
{
    public const string DefaultAssetPath = "UI/Common/UILiveDescription";
    const string IconImageAssetPath = "Textures/Live/GameIcon/",
        RuleImageAssetPath = "Textures/Live/GameRules/";
    const string OneOnOne = "UI/Common/UILiveDescription_oneonone";

    /// <summary>
    /// Games not listed here get DefaultAssetPath.
    /// </summary>
    static readonly Dictionary<LiveGameType, string> AssetPathMap = new()
    {
        [LiveGameType.Fruits] = OneOnOne,
        [LiveGameType.Penguin] = OneOnOne,
        [LiveGameType.Bird] = OneOnOne,
        [LiveGameType.FieldBattle] = OneOnOne,
        [LiveGameType.Kingdom] = "UI/Common/UILiveDescription_kingdom",
    };

    /// <summary>The rules of these games contain a switch for calls from the performer.</summary>
    static readonly LiveGameType[] ShowApproveCallException =
    [
        LiveGameType.Fruits,
        LiveGameType.Penguin,
        LiveGameType.Bird,
        LiveGameType.FieldBattle,
    ];

    SceneObject m_RootObject;
    Image m_IconImage;
    Text m_DescriptionText;
    Button m_CloseButton;

    /// <summary>Shows what the hand does.</summary>
    SceneObject? m_RuleSpriteObject;
    /// <summary>
    /// m_IsWanted outlives a gift: it records the last request, not what is visible.
    /// </summary>
    bool m_ShowApproveCallOption,
        m_IsWanted;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    public enum ReceiveEvent
    {
        SetActive = 0,
    }

    public static IFuture<UILiveDescription> Create(IDispatcher dispatcher, IUILiveDescription description) =>
        ResourcesUtility
            .LoadAsync<UILiveDescription>(AssetPathMap.GetValueOrDefault(description.GameType, DefaultAssetPath))
            .ObserveSuccess(template =>
            {
                // The game's screen may have been destroyed while the layout loaded, and then
                // there is no parent to copy it to.
                if (!description.Exists() || !description.GameUIRoot.Exists())
                    return;
                template
                    .Copy(description.GameUIRoot)
                    .Initialize(
                        dispatcher,
                        description.LogoIcon,
                        description.Description,
                        description.ShowRuleSprite,
                        ShowApproveCallException.Contains(description.GameType)
                    );
            });

    public void Initialize(
        IDispatcher dispatcher,
        string icon,
        MessageId.LiveData desc,
        bool showRule,
        bool showApproveCallOption
    )
    {
        m_RootObject.ActiveSelf = false;
        m_RootObject.GetOrAdd<StageCover>().Foot = StageCover.Usual;
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        // The panel doesn't hide itself here. It sends the request to the back button, so that the
        // button's state and the rules can change together.
        m_CloseButton.Clicked += () => m_Dispatcher.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, true);
        m_ShowApproveCallOption = showApproveCallOption;
        Show(IconImageAssetPath + icon, m_IconImage);
        // The message holds line breaks as a backslash and an n, two characters, which are turned
        // into real breaks.
        m_DescriptionText.Value = MessageDataManager.I.GetMessage(desc).Replace("\\n", "\n");
        // Not each layout has a picture of the rules, so the rest is skipped without one.
        if (!m_RuleSpriteObject.Exists())
            return;
        // The picture needs both the game's wish and a listed image. If showRule is true but no
        // image is listed under the icon's name, the object is hidden instead of staying empty.
        showRule &= ResourceManager.I.IsListed(RuleImageAssetPath + icon);
        m_RuleSpriteObject.ActiveSelf = showRule;
        if (showRule)
            Show(RuleImageAssetPath + icon, m_RuleSpriteObject.Get<Image>()!);
    }

    static void Show(string path, Image image) =>
        ResourceManager
            .I.LoadSingle<Sprite>(path)
            .ObserveSuccess(sprite =>
            {
                if (image.Exists())
                    image.Sprite = sprite;
            });

    [EventHandler(ReceiveEvent.SetActive)]
    public void OnDescription(bool isActive)
    {
        m_IsWanted = isActive;
        // Asks for the camera's present state, since the rules may be requested while a gift is
        // already on screen. Without a camera manager, no gift is assumed.
        ShowBeside(LiveCameraManager.IsValid() && LiveCameraManager.I.ShowsGift);
    }

    /// <summary>A call takes the place of the rules.</summary>
    [EventHandler(CallUI.PhoneEvent.Rings)]
    void OnRings() => OnDescription(false);

    /// <summary>Hides the rules while the player's own gift is shown.</summary>
    [EventHandler(LiveCameraManager.Event.EnableThrowCamera)]
    void ShowBeside(bool isGiving)
    {
        // If the rules are wanted and a gift starts, they disappear, and they return when it ends
        // because m_IsWanted is still true. After a call has rung it is false, so the end of a
        // gift doesn't bring them back.
        m_RootObject.ActiveSelf = m_IsWanted && !isGiving;
        OfferCalls(m_RootObject.ActiveSelf);
    }

    /// <summary>
    /// The call switch belongs to another component and would stay open after the rules are gone.
    /// </summary>
    protected override void OnDestroyed() => OfferCalls(false);

    void OfferCalls(bool isOffered)
    {
        // Games outside ShowApproveCallException send neither event. Repeated closing does no
        // harm, as UILiveOption ignores it when its panel isn't active.
        if (m_ShowApproveCallOption)
            m_Dispatcher?.Dispatch(
                isOffered
                    ? UILiveOption.ReceivedEvent.OpenApproveCallInstant
                    : UILiveOption.ReceivedEvent.CloseApproveCallInstant
            );
    }
}
