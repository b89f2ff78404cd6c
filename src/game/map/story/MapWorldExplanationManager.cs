using Brevant;
using Quorix.SimpleEvent;

/// <summary>Lists the talks that explain the world during the walk, each for certain episodes. They begin by themselves, so they wait for `MapManager.IsOnlyWalking` too.</summary>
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

    public WorldExplanationMoveTalk[] WorldExplanationMoveTalks { get; private set; } = [];

    /// <summary>True while the story's scripts allow these talks.</summary>
    public bool IsPlayable { get; private set; }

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
    void OnWorldExplanationEnable(bool isEnable) => IsPlayable = isEnable;

    [EventHandler(MapEpisodeManager.Event.CreateEvent)]
    void OnCreateEvent() => IsPlayable = false;
}
