using ReceiveEvent = Brevant.MenuController.ReceiveEvent;

namespace Brevant;

/// <summary>How the room is entered, and how the player gets back to where he was.</summary>
public partial class MyRoomScene
{
    public class SceneParam
    {
        public enum PrevUse
        {
            Photo = 0,
            Room = 1,
        }

        /// <summary>The room's owner; null for the player's own room.</summary>
        public string? UserId;
        public MyRoomState.Transition ToState;

        /// <summary>Dispatched in the menu once the room is there, with its parameter.</summary>
        public ReceiveEvent TransitionEvent;
        public object? TransitionParam;

        /// <summary>The scene to return to, and why it opened the room.</summary>
        public Type? PrevSceneType;
        public PrevUse PrevUseType;
        public object? PrevSceneParam;
        public ReOpenUIParam? ReOpenUI;
    }

    /// <summary>The screens that were open when the player left a scene. Each is opened again once.</summary>
    public class ReOpenUIParam
    {
        public class UIStackInfo
        {
            public required Type Type;
            public object? Param;
            public bool IsReOpened;
        }

        public UIStackInfo[]? UIStacks;

        /// <summary>The first of that class.</summary>
        public UIStackInfo? GetUIStackInfo(Type type, bool setOpened, bool isNotReOpenedOnly)
        {
            var info = UIStacks?.FirstOrDefault(info => info.Type == type && !(isNotReOpenedOnly && info.IsReOpened));
            if (info is not null && setOpened)
                info.IsReOpened = true;
            return info;
        }

        /// <summary>Returns the first of that class that wasn't opened again yet; it counts as opened now.</summary>
        internal UIStackInfo? Take<T>() => GetUIStackInfo(typeof(T), setOpened: true, isNotReOpenedOnly: true);

        public bool HasUIStack(Type type, bool isNotReOpenedOnly) =>
            GetUIStackInfo(type, false, isNotReOpenedOnly) is not null;

        public void Clear() => UIStacks = null;
    }
}
