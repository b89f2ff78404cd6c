using Brevant;

/// Covers the screen for a jump, a battle, or the way into a facility or a dungeon.
public static class MapTransition
{
    public class Param
    {
        public string AssetPath = "";
        public string AssetName = "";

        /// How far before other covers it lies.
        public int Offset;
    }

    static readonly Param s_Battle = new()
    {
        AssetPath = "Map/Transition/ui_transition_mapbattle",
        AssetName = "ui_transition_mapbattle",
    };

    /// The robot flies away, and lands elsewhere.
    public static readonly Param PellJump = new()
    {
        AssetPath = "Map/Transition/ui_transition_pellJump",
        AssetName = "ui_transition_pellJump",
    };

    public static TransitionController CreateTransition(Action? onCompleteOut, Action? onCompleteIn) =>
        CreateTransition(s_Battle, onCompleteOut, onCompleteIn, null);

    /// The caller runs it: out, in, or both. `onStartSE` is the moment for its sound.
    public static TransitionController CreateTransition(
        Param param,
        Action? onCompleteOut,
        Action? onCompleteIn,
        Action? onStartSE
    ) =>
        TransitionController.Create(
            new SceneTransitionConfig
            {
                AssetPath = param.AssetPath,
                AssetName = param.AssetName,
                Parent = UIManager.I.Transform,
                OnCompleteOut = onCompleteOut,
                OnCompleteIn = onCompleteIn,
                OnStartSE = onStartSE,
                OrderOffset = param.Offset,
            }
        );
}
