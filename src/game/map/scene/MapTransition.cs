using Brevant;

/// <summary>Covers the screen for a jump, a battle, or the way into a facility or a dungeon.</summary>
public static class MapTransition
{
    public class Param
    {
        public string AssetPath = "";
        public string AssetName = "";

        /// <summary>Added to the sorting order: a higher value lies over other covers.</summary>
        public int Offset;
    }

    static readonly Param s_Battle = Named("ui_transition_mapbattle");

    /// <summary>The robot flies away, and lands elsewhere.</summary>
    public static readonly Param PellJump = Named("ui_transition_pellJump");

    /// <summary>The map's cover of this name.</summary>
    public static Param Named(string name, int offset = 0) =>
        new()
        {
            AssetPath = TransitionManager.Trainsition_Path + name,
            AssetName = name,
            Offset = offset,
        };

    public static TransitionController CreateTransition(Action? onCompleteOut, Action? onCompleteIn) =>
        CreateTransition(s_Battle, onCompleteOut, onCompleteIn, null);

    /// <summary>Creates a cover that the caller plays: out, in, or both. `onStartSE` is called when its sound should start.</summary>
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
