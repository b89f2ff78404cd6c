using Brevant;
using Brevant.EventOperations;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

/// A new user's beginning: a film tells what the town is, フミ of the post office asks for his name, and he is in.
public class MapOpeningScene : AppGameScene
{
    const string StoryPath = "Tutorial/Scripts/Opening";

    EventManager m_EventManager;

    protected override void OnCompleteCreateSceneImpl() =>
        Play(manager => manager.Load(StoryPath, isOperationUICamera: true));

    void Play(Func<EventManager, IFuture<EventContext>> load)
    {
        m_EventManager = EventManager.CreateInstance(null);
        load(m_EventManager)
            .ObserveSuccess(story => m_EventManager.Run(story).ObserveComplete(End))
            .ObserveFail(_ => End());
    }

    protected override bool Escape()
    {
        if (!m_EventManager.Exists() || !m_EventManager.CheckEscapeKey())
            return base.Escape();
        m_EventManager.OnEscape();
        return true;
    }

    void End()
    {
        m_EventManager.Object.Destroy();
        if (NetworkManager.I.IsAuthenticated)
            Change<MapScene>(new MapSceneParam());
        else
            // He has skipped the question.
            Play(manager => manager.Load(EventScript.Create([new EntryName()])));
    }
}
