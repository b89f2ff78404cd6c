namespace Brevant;

/// The map's menu. Scenes remember by it that the player came from there.
public class UIMapPauseMenu;
