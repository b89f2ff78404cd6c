/*
 * Holds the names of the messages that `MapPlayerManager` exchanges with the rest of the map, and
 * the data that goes with some of them. `Event` is what goes out through the `Dispatcher`, also
 * from `MapPlayerLegs`; `ReceiveEvent` is what methods marked with `EventHandler` answer. Sender
 * and handler have to agree on the data for each name: `EntityRequest`, for one, carries a
 * `MovePosParam`.
 */
using Brevant;
using Brevant.Net;
using static MapCustomCameraPosController;

// The events that `MapPlayerManager` sends and receives.
public partial class MapPlayerManager
{
    /// <summary>
    /// The numbers are written out, so moving a line changes no value. They run from 0 to 32; a new
    /// member takes 33.
    /// </summary>
    public enum Event
    {
        LoadEntity = 0,
        LoadMap = 1,
        MoveFloatOrigin = 2,
        ApiRequest = 3,
        UpdateNavi = 4,
        MapSaveEnd = 5,
        EntityRequest = 6,
        CollectMaterial = 7,
        UpdateParam = 8,
        ShowTent = 9,
        EndDrop = 10,
        GoStateTent = 11,
        EpisodeRotate = 12,
        /// <summary>
        /// Carries a `MapStateMainCustom.Param`, whose `OnCloseComplete` ends the time without
        /// legs.
        /// </summary>
        ShowLegCustomUI = 13,
        FocusCustomParts = 14,
        FocusColorParts = 15,
        EndSetUp = 16,
        ShowUIMain = 17,
        SetRotate = 18,
        SetDestEnemy = 19,
        PlaySinkSequence = 20,
        ShowCustomMenu = 21,
        RaiseCustomFocus = 22,
        EndTeleport = 23,
        AdjustCamera = 24,
        DisableEventCollider = 25,
        HeliportCameraReset = 26,
        SetupMoveLimit = 27,
        ShowCharge = 28,
        ResetCameraFront = 29,
        UnloadAsset = 30,
        CompleteRescureJump = 31,
        EndBreakLegSequence = 32,
    }

    /// <summary>
    /// Numbered separately from `Event`, from 0 to 17, so a bare number doesn't tell which of the
    /// two is meant.
    /// </summary>
    public enum ReceiveEvent
    {
        ActivateLegEffect = 0,
        ChangeColor = 1,
        ResetColor = 2,
        SetColor = 3,
        SetPartsColor = 4,
        ChangeMatCapPower = 5,
        LookTarget = 6,

        /// <summary>Stops the robot once. `MapCharacter.DisableMove` holds it.</summary>
        DisableMove = 7,
        SetAttachment = 8,
        DestroyAttachment = 9,
        ActivateAttachment = 10,
        ActivateNavi = 11,
        OnClickCustom = 12,
        OnDefeatFieldQuestEnemy = 13,
        RequestCustomEquip = 14,
        GetBodyOffset = 15,
        RequestUseItem = 16,
        RequestRecoverCollide = 17,
    }

    public record MovePosParam(Vector3 Pos);

    /// <summary>
    /// `IsFadeIn` concerns the gate's sound: 1.5 seconds if true, otherwise none. `OnComplete` may
    /// be null.
    /// </summary>
    public record InAnimParam(bool IsFadeIn, Action? OnComplete);

    public record EpisodeRotateParam(Vector3 CharaPos, Vector3 DungeonPos);

    /// <summary>Keeps the robot within this many metres of a place in each direction.</summary>
    public record MoveLimitParam(float Distance, Vector3 Center);

    public record StatusUpParam(UserParameter UserParameter, Action? OnComp);

    /// <summary>The data for the garage's list of one kind of part.</summary>
    public class ShowPartsParam
    {
        public CustomFocusParam FocusParam;
        /// <summary>
        /// This and the next two may be null, so a receiver has to check them.
        /// </summary>
        public MapPlayerSinkInfo? SinkInfo;
        public PlayerElevationInfo? ElevationInfo;
        public IRoboUsedItem? RoboUsedItem;
    }
}
