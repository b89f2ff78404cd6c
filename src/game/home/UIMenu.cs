using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// The menu of the game outside lives.
public class UIMenu
{
    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public Action? OnBack;
    }
}
