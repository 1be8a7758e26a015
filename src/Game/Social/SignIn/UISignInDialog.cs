namespace Brisvale.Game;

/// <summary>The dialog of the local social network: a name, a face, and on a server a password.</summary>
public sealed class UISignInDialog : UIBaseWindow
{
    public const string WindowName = "SignInDialog";

    /// <summary>Seconds for which the word about a town for another password takes no yes: a double click hasn't read it.</summary>
    const float WarningTime = 0.6f;

    // Set by the template.
    public TextField nameField;
    public TextField passwordField;
    public Transform faces;

    /// <summary>Copied for each face.</summary>
    public Button faceTemplate;

    /// <summary>Marks the chosen one.</summary>
    public Transform tick;

    public Label hint;
    public Button submit;

    LocalSocialNetwork network;
    Action<SocialLogin?>? answer;
    int face;
    bool hasPicked;
    bool isAsking;
    bool needsPassword;

    /// <summary>Whom the player has been told about a town for another password.</summary>
    string told = "";

    double toldAt;

    bool IsFilled => !string.IsNullOrWhiteSpace(nameField.Text) && (passwordField.Text != "" || !needsPassword);

    public void Open(LocalSocialNetwork asking, Action<SocialLogin?> done)
    {
        (network, answer, isAsking, hasPicked, told) = (asking, done, false, false, "");
        // Without a server, towns may wait here for their players.
        needsPassword = GameServer.HasAddress || Logins.KnowSomebody();
        OpenWindow();
        passwordField.Host.SetActive(needsPassword);
        hint.Text = SocialTexts.Get(needsPassword ? "SignIn.Hint" : "SignIn.HintAlone");
        ShowKnownPlayer();
        nameField.Selected = true;
    }

    public void OnSubmitButtonClick()
    {
        if (isAsking || !IsFilled || answer is not { } asker) return;
        var (name, picture) = (nameField.Text.Trim(), Avatars.AddressOf(face + 1));
        var password = needsPassword ? passwordField.Text : "";
        var signature = Signature.Of(name, password);
        if (told == signature && Clock.Now < toldAt + WarningTime) return;
        if (told != signature && GameServer.HasTownForOther(signature))
        {
            (told, toldAt) = (signature, Clock.Now);
            Refuse("SignIn.OtherPassword");
            return;
        }

        isAsking = true;
        network.SignIn(name, password, picture, !hasPicked, (login, refusal) =>
        {
            // The player may have given up meanwhile.
            if (this == null || !ReferenceEquals(answer, asker) || !isAsking) return;
            isAsking = false;
            if (login is null)
            {
                Refuse(refusal);
                return;
            }

            network.Keep(login, name, picture);
            Finish(login);
        });
    }

    public override void CloseWindow() => Finish(null);

    protected override void CreateWindow()
    {
        for (var i = 0; i < Avatars.Count; i++)
        {
            var (button, index) = (Clone(faceTemplate, faces), i);
            button.Transform.Child("face")!.Host.Get<Picture>()!.Sprite = Avatars.At(Avatars.AddressOf(i + 1));
            button.Name = $"face{i + 1}";
            button.onClick.Add(() =>
            {
                hasPicked = true;
                Choose(index);
            }, this);
        }

        Choose(Avatars.PlainNumber - 1);
        base.CreateWindow();
    }

    protected override void OnTick()
    {
        submit.Interactable = IsFilled && !isAsking;
        if (Keys.Down(Key.Tab)) (nameField.Selected && needsPassword ? passwordField : nameField).Selected = true;
    }

    void ShowKnownPlayer()
    {
        var known = FacebookActions.Player;
        // A server knows the player by the name of the first sign-in, whatever the town says.
        var name = GameServer.HasAddress && known is not null ? known.FirstName : GameController.Loaded?.GetUserInput(Constants.USER_INPUT_NAME) ?? known?.FirstName;
        if (!string.IsNullOrEmpty(name)) nameField.Text = name;
        if (Avatars.NumberOf(known?.PictureUrl ?? "") is > 0 and var number) Choose(number - 1);
    }

    void Choose(int index)
    {
        face = index;
        tick.SetParent(faces.Child(index), keepWorld: false);
        // The click has taken the caret away.
        if (IsWindowVisible()) (nameField.Text != "" && needsPassword ? passwordField : nameField).Selected = true;
    }

    void Refuse(string why)
    {
        hint.Text = SocialTexts.Get(why);
        // Behind dots, nobody sees that a second try stands behind the first.
        passwordField.Mark();
    }

    void Finish(SocialLogin? login)
    {
        var asker = answer;
        (answer, passwordField.Text) = (null, "");
        base.CloseWindow();
        asker?.Invoke(login);
    }
}
