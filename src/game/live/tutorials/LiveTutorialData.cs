namespace Brevant.Live;

/// <summary>What new viewers are told, step by step.</summary>
public class LiveTutorialData : DataAsset
{
    public const string AssetPath = "Live/Tutorial/LiveTutorialData";

    /// <summary>What a step points at, or asks.</summary>
    public enum Type
    {
        None = 0,
        Yell = 1,
        Cracker = 2,
        PellGauge = 3,
        ConfirmCall = 4,
        LiveKnowledge = 5,
        SelectYellTab = 6,
        SelectYell = 7,
        YellDetailLeft = 8,
        YellDetailRight = 9,
        AR = 10,
        VRKeyAssign = 11,
    }

    [Serializable]
    public class Content
    {
        public int Id;
        public Type TutorialType;
        public string Title = "";
        public string Description = "";

        /// <summary>For `YellDetailLeft` the gift that is opened.</summary>
        public string Param = "";
    }

    Content[] m_Contents = [];
    Content[] m_SimpleContents = [];
    Content[] m_SelectYellContents = [];
    Content[] m_VRContents = [];

    public IReadOnlyList<Content> Of(UILiveTutorial.TutorialType type) =>
        type switch
        {
            UILiveTutorial.TutorialType.Standard => m_Contents,
            UILiveTutorial.TutorialType.Simple => m_SimpleContents,
            UILiveTutorial.TutorialType.SelectYell => m_SelectYellContents,
            UILiveTutorial.TutorialType.VR => m_VRContents,
            UILiveTutorial.TutorialType.Call => Array.FindAll(m_SimpleContents, content =>
                content.TutorialType == Type.ConfirmCall
            ),
            _ => [],
        };

    /// <summary>Whether the short lesson says this too. Its question doesn't count.</summary>
    public bool IsBasic(Content content) =>
        content.TutorialType != Type.ConfirmCall
        && m_SimpleContents.Any(basic => basic.TutorialType == content.TutorialType);

    /// <summary>The gift with which giving is explained; 0 for none.</summary>
    public int FirstYell =>
        int.TryParse(
            Array.Find(m_SelectYellContents, content => content.TutorialType == Type.YellDetailLeft)?.Param,
            out var id
        )
            ? id
            : 0;
}
