using ReceiveEvent = Brevant.MenuController.ReceiveEvent;

namespace Brevant;

/// How the room is entered, and how the player gets back to where he was.
public partial class MyRoomScene
{
    public class SceneParam
    {
        public enum PrevUse
        {
            Photo = 0,
            Room = 1,
        }

        /// The room's owner; null for the player's own room.
        public string? UserId;
        public MyRoomState.Transition ToState;

        /// Dispatched in the menu once the room is there, with its parameter.
        public ReceiveEvent TransitionEvent;
        public object? TransitionParam;

        /// The scene to return to, and why it opened the room.
        public Type? PrevSceneType;
        public PrevUse PrevUseType;
        public object? PrevSceneParam;
        public ReOpenUIParam? ReOpenUI;
    }

    /// The screens that were open when the player left a scene. Each is opened again once.
    public class ReOpenUIParam
    {
        public class UIStackInfo
        {
            public required Type Type;
            public object? Param;
            public bool IsReOpened;
        }

        public UIStackInfo[]? UIStacks;

        /// The first of that class.
        public UIStackInfo? GetUIStackInfo(Type type, bool setOpened, bool isNotReOpenedOnly)
        {
            var info = UIStacks?.FirstOrDefault(info => info.Type == type && !(isNotReOpenedOnly && info.IsReOpened));
            if (info is not null && setOpened)
                info.IsReOpened = true;
            return info;
        }

        public bool HasUIStack(Type type, bool isNotReOpenedOnly) =>
            GetUIStackInfo(type, false, isNotReOpenedOnly) is not null;

        public void Clear() => UIStacks = null;
    }
}
