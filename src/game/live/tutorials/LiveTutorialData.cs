namespace Brevant.Live;

/// What new viewers are told, step by step.
public class LiveTutorialData : DataAsset
{
    public const string AssetPath = "Live/Tutorial/LiveTutorialData";

    /// What a step points at, or asks.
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

        /// For `YellDetailLeft` the gift that is opened.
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
            _ => [],
        };

    /// The gift with which giving is explained; 0 for none.
    public int FirstYell =>
        int.TryParse(
            Array.Find(m_SelectYellContents, content => content.TutorialType == Type.YellDetailLeft)?.Param,
            out var id
        )
            ? id
            : 0;
}
