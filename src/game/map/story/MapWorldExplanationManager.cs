using Brevant;
using Quorix.SimpleEvent;

/// <summary>Lists the talks that explain the world during the walk, each for certain episodes, and tells whether one could begin now.</summary>
public class MapWorldExplanationManager : Component
{
    const string ScriptFormat = "Tutorial/Scripts/Other/{0}_{1:D2}";

    /// <summary>The subjects of the talks, and how many talks each has.</summary>
    static readonly (string Name, int Count)[] s_Subjects =
    [
        ("ChatTerrain", 1),
        ("ChatYellBook", 1),
        ("ChatBeforeRoid", 3),
        ("ChatAboutDROVANE", 6),
        ("ChatAboutCorvenne", 5),
        ("ChatAboutLive", 3),
    ];

    public readonly record struct WorldExplanationMoveTalk(string AssetName, int StartEpisodeNum, int EndEpisodeNum);

    /// <summary>The story's scripts allow these talks.</summary>
    bool m_IsEnable;

    /// <summary>True while no other screen or scene needs the player's attention.</summary>
    bool m_CanPlay = true;

    public WorldExplanationMoveTalk[] WorldExplanationMoveTalks { get; private set; } = [];

    public bool IsPlayable => m_IsEnable && m_CanPlay;

    public void Init(IDispatcher dispatcher)
    {
        dispatcher.Bind(this);
        WorldExplanationMoveTalks =
        [
            .. from subject in s_Subjects
            from number in Enumerable.Range(0, subject.Count)
            select new WorldExplanationMoveTalk(
                string.Format(ScriptFormat, subject.Name, number),
                Constant($"{subject.Name}_StartEpisodeNum"),
                Constant($"{subject.Name}_EndEpisodeNum")
            ),
        ];
    }

    static int Constant(string key) => (int)MasterDataManager.I.GetTmpDataFromKey(key);

    [EventHandler(FixedDispatch.DispatchEvent.WorldExplanationEnable)]
    void OnWorldExplanationEnable(bool isEnable) => m_IsEnable = isEnable;

    [EventHandler(MapEpisodeManager.Event.CreateEvent)]
    void OnCreateEvent() => m_IsEnable = false;

    [EventHandler(MapStateMainDefault.Event.Start)]
    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(UIMapMain.Event.OnBackMissionMenu)]
    [EventHandler(UIMapHelpMenu.Event.OnClickClose)]
    [EventHandler(MapUIManager.Event.CloseContact)]
    void Allow() => m_CanPlay = true;

    [EventHandler(MapStateMainDefault.Event.Finish)]
    [EventHandler(MapDungeonManager.Event.EnterDungeon)]
    [EventHandler(UIMapMain.Event.OnClickHelp)]
    [EventHandler(UIMapMain.Event.OnClickContact)]
    void Forbid() => m_CanPlay = false;
}
