/*
 * Declares what the rank-up screen is opened with, and its Finish event.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// The player's new rank, and what it brings.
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
        /// <summary>
        /// Both lists start empty rather than null, while the two infos below may be null.
        /// </summary>
        public CommonItem[] Reward = [];
        public UserRankUpParameter[] RankUpParameter = [];
        public UserParameterInfo? BulletSpeedParameterInfo;
        public UserParameterInfo? CoolTimeParameterInfo;
    }

    /// <summary>
    /// Overridden with an empty body, so onComplete isn't called here.
    /// </summary>
    public override void OnEscape(Action? onComplete) { }
}
