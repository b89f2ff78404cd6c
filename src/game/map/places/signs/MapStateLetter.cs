using Brevant.Net;
using Quorix;

/// <summary>The state in which the player writes a letter at a post box.</summary>
public class MapStateLetter : MapState, IRequireParameter<MapStateLetter.PostParam>
{
    public class PostParam
    {
        public Post Post;

        /// <summary>World units from the middle of the box in which it notices the robot.</summary>
        public float Radius;
    }

    public PostParam Parameter { get; set; }

    protected override void OnStart()
    {
        Blur(true);
        LetterDesk.Open(m_Stacker, m_Dispatcher, Parameter.Post.Name, isPostBox: true, Leave);
    }

    /// <summary>Lets the robot walk on. The server may answer with a talk about the post box.</summary>
    void Leave()
    {
        MapNetworkGetMapGeneralTalk.Request(
            new() { GeneralTalkType = MapGeneralTalkType.TouchPost, PostId = Parameter.Post.PostId }
        );
        m_Dispatcher.Dispatch(MapPostBoxManager.Event.MovePlayerPos, Parameter);
        Manager.Dispatch(Transition.Main);
    }

    protected override void OnFinish() => Blur(false);
}
