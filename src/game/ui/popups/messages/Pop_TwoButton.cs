using System.Numerics;

namespace Game;

// A question with two buttons, or the news that something is open to the player. The type decides what the buttons
// say; what they do stands in the lobby.
public sealed partial class Pop_TwoButton : Component
{
    public enum eType_pop
    {
        StoreUpdate = 0,
        DropOut = 1,             // delete the account
        WaitDropOut = 2,         // it is about to be deleted
        LogOut = 3,
        AccountLoad = 4,
        ExitGame = 5,            // leave the match
        Guest = 6,
        TrainingRestart = 7,
        ClanDonation = 8,
        Max = 9,
        UnLock_Weapon = 10,
        UnLock_Character = 11,
        UnLock_Mode = 12,
        UnLock_Map = 13,
        UnLock_Recource = 14,
    }

    // A layout for something new.
    [Stored]
    public class UnlockMessage_Character
    {
        public SceneObject obj;
        public Label Message_info, Message_title, Message;
        public Sprite Ground, Image, Money;
        public Label Price;

        string ground = "";

        public void Init()
        {
            if (ground == "") ground = Ground.SpriteName;
            Ground.SpriteName = ground;
            Message_info.Text = Message_title.Text = Message.Text = Price.Text = "";
            Image.SpriteName = Money.SpriteName = "";
        }
    }

    [Stored]
    public sealed class UnlockMessage : UnlockMessage_Character
    {
        public SceneObject Atlasobj;      // its children bring the tables of pictures: weapons, then modes and maps
    }

    const int OK = 323, Cancel = 350, Close = 428, Restart = 22902, ForSaleText = 20080, NewModeText = 21010, NewMapText = 21099;

    static readonly Vector3 beside = new(92.8f, -116, 0), alone = new(0, -188, 0),      // where the right button lies
        belowPlace = new(0, -240, 0);

    [Stored] public SceneObject NormalObj;
    [Stored] public Label uiMessage, uiMessageBB;
    [Stored] public Label Button_L, Button_R;
    [Stored] public UnlockMessage uiUnlockMessage = new();
    [Stored] public UnlockMessage uiUnlockMessage_Place = new();       // of a mode or map, with a large picture
    [Stored] public UnlockMessage_Character uiUnlockMessage_Character = new();

    [Stored] public SceneObject objToShop;
    [Stored] MessageFrame frame;

    public string _linkURL = "";
    public eType_pop typePopup = eType_pop.Max;

    public bool IsNews => typePopup is >= eType_pop.UnLock_Weapon and <= eType_pop.UnLock_Map;

    bool IsPlace => typePopup is eType_pop.UnLock_Mode or eType_pop.UnLock_Map;

    UnlockMessage_Character NewsLayout =>
        typePopup == eType_pop.UnLock_Character ? uiUnlockMessage_Character : IsPlace ? uiUnlockMessage_Place : uiUnlockMessage;

    protected override void Created() => Object.KeepAcrossLevels();

    public void EnterPopUp(eType_pop t, string msg, string LinkURL, Topic? about = null)
    {
        typePopup = t;
        bool news = IsNews;
        SceneObject left = Button_L.Object.Parent!, right = Button_R.Object.Parent!;
        left.Active = !news;
        right.LocalPosition = !news ? beside : IsPlace ? belowPlace : alone;
        var (leftText, rightText) = ButtonTexts(t);
        Button_L.Text = Text(leftText);
        Button_R.Text = Text(rightText);
        NormalObj.Active = !news;
        uiUnlockMessage.obj.Active = uiUnlockMessage_Place.obj.Active = uiUnlockMessage_Character.obj.Active = false;
        if (news) NewsLayout.obj.Active = true;     // only now, so that each picture springs up anew
        objToShop.Active = t == eType_pop.UnLock_Weapon;
        if (news)
        {
            frame.Release();
            ShowUnlocked(t, msg.Split('&'));
        }
        else
        {
            MessageLabels.Show(msg, MessageLabels.HasColours(msg), uiMessage, uiMessageBB);
            _linkURL = LinkURL;
            frame.Show(about ?? About(t));
        }
        NormalObj.Parent!.Get<Widget>()!.Size = (news ? NewsLayout.obj : NormalObj).Get<Widget>()!.Size;    // it stands by that
        Object.Active = true;
    }

    static (int Left, int Right) ButtonTexts(eType_pop t) => t switch
    {
        eType_pop.StoreUpdate => (7127, 7128),
        eType_pop.DropOut => (Cancel, 583),
        eType_pop.WaitDropOut => (Restart, 7129),
        eType_pop.LogOut => (Cancel, 459),
        eType_pop.AccountLoad => (Cancel, 7130),
        eType_pop.ExitGame => (Cancel, 701),
        eType_pop.Guest or eType_pop.ClanDonation or eType_pop.UnLock_Recource => (Cancel, OK),
        eType_pop.TrainingRestart => (Close, 5077),
        _ => (OK, OK),
    };

    static Topic About(eType_pop t) => t switch
    {
        eType_pop.StoreUpdate => Topic.Of(7128, "Sign/Reload"),
        eType_pop.DropOut => OfPlayer(Topic.Of(22147, "Sign/Cross", isLoss: true)),
        eType_pop.WaitDropOut => Topic.Of(22147, "Sign/Clock"),
        eType_pop.LogOut => OfPlayer(Topic.Of(459, "Sign/Soldier")),
        eType_pop.AccountLoad => Topic.Of(10113, "Sign/Soldier"),
        eType_pop.ExitGame => Topic.Of(10112, "Sign/BrokenShield", isLoss: true),
        eType_pop.Guest => Topic.Of(22002, "Sign/Soldier"),
        eType_pop.TrainingRestart => Topic.Of(28846, "Sign/Target"),
        eType_pop.ClanDonation => Topic.Of(26022, "Sign/Clan"),
        _ => Topic.Of(21025, "Sign/Reload"),
    };

    // Shows his soldier and his name, once they are known.
    static Topic OfPlayer(Topic topic) => Registry.GetLobbyPlayer(UserSlotType.Master)?.GetCharacterItemCode() is { Length: > 0 } soldier
        ? topic with { Picture = UIUtil.GetCharIcon(soldier, "Slot"), Name = Me.NickName } : topic;

    // The parts: what it is, its name, its picture, the emblem of its money, its price and the ground in its grade's colour.
    // Missing ones stay empty, or as they are designed.
    void ShowUnlocked(eType_pop t, string[] parts)
    {
        var layout = NewsLayout;
        layout.Init();
        if (layout is UnlockMessage { Atlasobj: var pictures }) layout.Image.Atlas = pictures.Children[IsPlace ? 1 : 0].Get<Sprite>()!.Atlas;
        layout.Message_info.Text = parts[0];
        if (parts.Length > 1) layout.Message_title.Text = parts[1].Replace("[", "").Replace("]", "");     // the name comes in brackets
        if (parts.Length > 2) layout.Image.SpriteName = parts[2];
        if (parts.Length > 4) (layout.Money.SpriteName, layout.Price.Text) = (parts[3], parts[4]);
        if (parts.Length > 5 && parts[5] != "") layout.Ground.SpriteName = parts[5];
        layout.Message.Text = Text(t switch { eType_pop.UnLock_Mode => NewModeText, eType_pop.UnLock_Map => NewMapText, _ => ForSaleText });
    }

    public partial void OnClickButton_L();

    public void ClosePopup() => Object.Active = false;
}
