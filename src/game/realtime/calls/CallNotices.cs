/*
 * Holds the notices around a call or a game, each a stackable screen that is filled from its Param
 * when it opens. The shared base settles only the back key. The texts and pictures are set at once
 * in OnOpen, which waits for no frame, so a Param must be complete before the screen is opened.
 */
using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>A screen that only tells something: the back key goes past it.</summary>
public abstract class CallNotice<T> : StackableUIBase<T>
    where T : UIStacker.DefaultParam
{
    /// <summary>
    /// Leaving onComplete uncalled is what lets the back key go on; CallUI calls it to hold the key
    /// while it rings.
    /// </summary>
    public override void OnEscape(Action? onComplete) { }
}

/// <summary>Tells all others whom the performer calls.</summary>
public sealed class CallLotteryUI : CallNotice<CallLotteryUI.Param>
{
    public const string AssetPath = "UI/RealTimeCommon/UICallLottery";
    const string LottrryTextFormat = "<color=#FF00A1>{0}</color>さんに\n電話をかけています…";

    Text m_LotteryText;
    SceneObject m_root;

    public class Param : UIStacker.DefaultParam
    {
        public int PellomaID;
        public string UserName = "";
    }

    public override IEnumerator OnOpen(Param? param)
    {
        // The format contains colour markup, so the name goes through Text.AsTyped before it is
        // put in.
        m_LotteryText.Value = string.Format(LottrryTextFormat, Text.AsTyped(param!.UserName));
        m_root.ActiveSelf = true;
        yield break;
    }

    public override IEnumerator OnHide()
    {
        // Only the root is switched off, which is why OnOpen switches it on each time.
        m_root.ActiveSelf = false;
        yield break;
    }
}

/// <summary>Tells who is called, when there are several.</summary>
public sealed class CallLotteryMultiUI : CallNotice<CallLotteryMultiUI.Param>
{
    public const string AssetPath = "UI/RealTimeCommon/UICallLotteryMulti";

    SceneObject m_Root;
#pragma warning disable CS0169 // content fills it, and the code needs it nowhere
    SceneObject m_PlayersRoot;
#pragma warning restore CS0169
    SceneObject[] m_Players = [];
    Image[] m_PlayerIcons = [];
    Text[] m_PlayerNames = [];
    float m_PlayerWidth = 200;

    public class Param : UIStacker.DefaultParam
    {
        /// <summary>Seconds that it shows.</summary>
        public float WaitTime;
        public List<UserInfo> UserInfos = [];

        public record UserInfo(string UserName, Sprite? ImageSprite);
    }

    public override IEnumerator OnOpen(Param? param)
    {
        var users = param!.UserInfos;
        // Runs over the places and not over the users: spare places are hidden, and users beyond
        // the last place aren't shown. The icons and names share the index, so their arrays must
        // reach as far as the places in use.
        for (var i = 0; i < m_Players.Length; i++)
        {
            m_Players[i].ActiveSelf = i < users.Count;
            if (i >= users.Count)
                continue;
            var place = m_Players[i].Transform;
            // Centres the row on X = 0 whatever the number of users. With a width of 200, three
            // users stand at -200, 0 and 200, two at -100 and 100, and one at 0.
            place.LocalPosition = place.LocalPosition with { X = m_PlayerWidth * (i - (users.Count - 1) / 2f) };
            m_PlayerIcons[i].Sprite = users[i].ImageSprite;
            m_PlayerNames[i].Value = users[i].UserName;
        }
        // When the time is up the root is hidden, but the screen isn't taken off the stack here.
        Tween.Call(param.WaitTime, () => m_Root.ActiveSelf = false, this);
        yield break;
    }
}

/// <summary>Shows the player with whom the performer talks, and their topic.</summary>
public sealed class CallSpeakerUI : CallNotice<CallSpeakerUI.Param>
{
    public const string AssetPath = "UI/RealTimeCommon/UILiveCallSpeaker";
    const string NameFormat = "[ {0}さんへ ]";

    Text m_nameText,
        m_descText;
    CallControls m_Controls;

    public class Param : UIStacker.DefaultParam
    {
        public string Name = "",
            Description = "";

        /// <summary>The caller's id within the call.</summary>
        public string PlayerId = "";
        public IDispatcher? Dispatcher;
        /// <summary>
        /// The empty default lets the hang-up button be hooked up without a check for null.
        /// </summary>
        public Action OnHangUp = () => { };
    }

    public override IEnumerator OnOpen(Param? param)
    {
        m_nameText.Value = string.Format(NameFormat, param!.Name);
        m_descText.Value = param.Description;
        // CallControls shows the microphone for an id that isn't null, so passing the caller's id
        // turns it on.
        m_Controls.Setup(param.Dispatcher, param.PlayerId, param.OnHangUp);
        yield break;
    }
}

/// <summary>A notice over a game, for its spectators.</summary>
public sealed class BattleWatchingUI : CallNotice<BattleWatchingUI.Param>
{
    public const string AssetPath = "UI/RealTimeCommon/UIBattleWatching";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher? Dispatcher;
    }
}
