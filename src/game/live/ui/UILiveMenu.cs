namespace Brevant;

/// The list of lives outside them.
public class UILiveMenu;
